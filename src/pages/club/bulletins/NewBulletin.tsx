import { ItemInput } from 'kovan-component/itemInput';
import { PickerRow } from 'kovan-component/PickerRow';
import type { Navigator } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { typedOnly, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { type BulletinForm, bulletinRules } from '@/stores/club/largeActivityController';

const styles = createStyle({ content: { height: 360, paddingVertical: 16, textAlignVertical: 'top' } });

interface NewBulletinProps {
  navigation: Navigator;
  /** It may be published: looks what the club shows. */
  onPublish: () => unknown;
}

/** Publishes a bulletin where there is none. */
export const NewBulletin = observer(({ navigation, onPublish }: NewBulletinProps) => {
  const { club, picker } = rootStore;
  const [bulletin] = useState(() => new RecordForm<BulletinForm>({ title: '', endTime: '', content: '' }));
  const { data, setAttr } = bulletin;
  useLeaveQuestion(navigation, () => bulletin.isChanged);

  async function pickEnd() {
    const defaultValue = data.endTime || now().add(1, 'day').format('YYYY-MM-DD');
    const picked = await quietly(picker.datetime({ defaultValue, enableString: true, fromYear: 2019 }));
    if (picked) setAttr('endTime')(picked);
  }

  async function publish() {
    try {
      if (await club.largeActivityControllerInstance.onAddActivity(bulletin)) onPublish();
    } catch (cause) {
      // It may have come out behind another screen. After a refusal what was typed stays.
      if (Failure.from(cause).stale) onPublish();
      throw cause;
    }
  }

  const form = useForm(bulletin, { rules: bulletinRules, leads: { endTime: pickEnd }, send: publish });
  return (
    <FormPage form={form} button="发起">
      <Group>
        <ItemInput
          {...form.field('title')}
          {...typedOnly}
          underline={false}
          label="活动主题"
          placeholder="请输入活动主题"
        />
      </Group>
      <Group title="公告时间">
        <PickerRow
          label="在俱乐部显示截止至"
          placeholder="请选择日期"
          value={data.endTime}
          onPress={pickEnd}
        />
      </Group>
      <Group title="活动内容">
        <ItemInput
          {...form.field('content')}
          multiline
          submitBehavior="newline"
          returnKeyType="default"
          onSubmitEditing={undefined}
          underline={false}
          accessibilityLabel="活动内容"
          placeholder="请输入活动内容"
          style={styles.content}
        />
      </Group>
    </FormPage>
  );
});
