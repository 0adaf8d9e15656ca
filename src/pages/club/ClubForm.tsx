/*
 * Edits a club's name and description, checks them against `rules` and passes the record to the
 * caller's `send`. A single `RecordForm` serves the inputs, the validation and the leave question,
 * so all of them see the same edits.
 */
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
import { type ClubTexts, clubTextsOf } from '@/stores/club/clubInfoManagerController';

const maxDescLength = 80;

const rules: Rule<ClubTexts>[] = [
  { field: 'name', test: 'required', message: '俱乐部名称不能为空' },
  {
    field: 'desc',
    // `length` counts UTF-16 units: 80 pass and 81 fail, and many emoji count as two. An empty
    // description passes.
    test: (desc: string) => desc.length <= maxDescLength,
    message: `俱乐部简介不能多于${maxDescLength}个字`,
  },
];

interface ClubFormProps {
  navigation: Navigator;
  start?: ClubTexts;
  /** Saves the form, and shows its errors itself. If it resolves to true, the form closes. */
  send: (form: RecordForm<ClubTexts>) => Promise<boolean>;
  children?: ReactNode;
}

/** The form for a club's name and description. */
export const ClubForm = observer(({ navigation, start = clubTextsOf({}), send, children }: ClubFormProps) => {
  // `start` is read on the first render only. Its default builds a new object on each render,
  // which therefore can't reset the input.
  const [record] = useState(() => new RecordForm(start));
  // A function is passed, so the hook can read the state of the record when it needs it and not
  // just at render time.
  const leave = useLeaveQuestion(navigation, () => record.isChanged);
  const form = useForm(record, {
    rules,
    send: async () => {
      // If `send` resolves to false or rejects, `leave` isn't called.
      if (await send(record)) leave();
    },
  });
  // `DescInputCard` names its change handler differently from `ItemInput`, so the field's props
  // are passed one by one and not spread.
  const { setRef, onChange } = form.field('desc');
  return (
    <FormPage form={form} button="确定">
      <Group>
        <ItemInput {...form.field('name', 'desc')} label="俱乐部名称" placeholder="请输入俱乐部名称" />
      </Group>
      <DescInputCard
        title="简介"
        placeholder="请输入俱乐部的简介"
        maxNameLength={maxDescLength}
        defaultValue={record.data.desc}
        setRef={setRef}
        onValueChange={onChange}
      />
      {children}
    </FormPage>
  );
});
