import { ItemInput } from 'kovan-component/itemInput';
import { PickerRow } from 'kovan-component/PickerRow';
import type { Navigator } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { type BulletinForm, bulletinRules } from '@/stores/club/largeActivityController';

const styles = createStyle({ content: { height: 360, paddingVertical: 16, textAlignVertical: 'top' } });

interface NewBulletinProps {
  navigation: Navigator;
  /** Reloads the club's current bulletin. Called when the new one has been published, or may have been. */
  onPublish: () => unknown;
}

/** The form for a new bulletin. Shown only while the club has no current one. */
export const NewBulletin = observer(({ navigation, onPublish }: NewBulletinProps) => {
  const { club, picker } = rootStore;
  const [bulletin] = useState(() => new RecordForm<BulletinForm>({ title: '', endTime: '', content: '' }));
  const { data, setAttr } = bulletin;
  useLeaveQuestion(navigation, () => bulletin.isChanged);

  async function pickEnd() {
    const defaultValue = data.endTime || now().add(1, 'day').format('YYYY-MM-DD');
    const picked = await ignoreFailure(picker.datetime({ defaultValue, enableString: true, fromYear: 2019 }));
    if (picked) setAttr('endTime')(picked);
  }

  async function publish() {
    try {
      if (await club.largeActivityControllerInstance.onAddActivity(bulletin)) onPublish();
    } catch (cause) {
      // `stale` doesn't mean that nothing was published: another screen may have opened before the
      // response arrived. So reload the club's current bulletin. After any other error, the form stays open.
      if (Failure.from(cause).stale) onPublish();
      throw cause;
    }
  }

  const form = useForm(bulletin, { rules: bulletinRules, pickers: { endTime: pickEnd }, send: publish });
  return (
    <FormPage form={form} button="发起">
      <Group>
        <ItemInput
          {...form.field('title')}
          {...doneKeyProps}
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
