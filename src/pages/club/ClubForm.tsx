import { ItemInput } from 'kovan-component/itemInput';
import type { Navigator } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import type { Rule } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { DescInputCard } from '@/components/form/DescInputCard';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { type ClubTexts, textsOf } from '@/stores/club/clubInfoManagerController';

const longestDesc = 80;

const rules: Rule<ClubTexts>[] = [
  { field: 'name', test: 'required', message: '俱乐部名称不能为空' },
  {
    field: 'desc',
    test: (desc: string) => desc.length <= longestDesc,
    message: `俱乐部简介不能多于${longestDesc}个字`,
  },
];

interface ClubFormProps {
  navigation: Navigator;
  start?: ClubTexts;
  /** Sends the form and tells its own failure. The form closes when it answers yes. */
  send: (form: RecordForm<ClubTexts>) => Promise<boolean>;
  children?: ReactNode;
}

/** How a club is called and what it is about. */
export const ClubForm = observer(({ navigation, start = textsOf({}), send, children }: ClubFormProps) => {
  const [texts] = useState(() => new RecordForm(start));
  const leave = useLeaveQuestion(navigation, () => texts.isChanged);
  const form = useForm(texts, {
    rules,
    send: async () => {
      if (await send(texts)) leave();
    },
  });
  const { setRef, onChange } = form.field('desc');
  return (
    <FormPage form={form} button="确定">
      <Group>
        <ItemInput {...form.field('name', 'desc')} label="俱乐部名称" placeholder="请输入俱乐部名称" />
      </Group>
      <DescInputCard
        title="简介"
        placeholder="请输入俱乐部的简介"
        maxNameLength={longestDesc}
        defaultValue={texts.data.desc}
        setRef={setRef}
        onValueChange={onChange}
      />
      {children}
    </FormPage>
  );
});
