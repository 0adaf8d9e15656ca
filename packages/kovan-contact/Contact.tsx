import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SearchField } from 'kovan-component/SearchField';
import { Empty } from 'kovan-component/states';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ContactList } from './ContactList';
import type { RowOptions } from './ContactRow';
import type { PhoneBook } from './PhoneBook';
import type { ContactRecord } from './records';
import { type PickerProps, usePhoneBook } from './usePhoneBook';

interface ContactProps extends Omit<PickerProps, 'multi' | 'onPress'>, Pick<RowOptions, 'showMobile'> {
  submitBtnTxt?: string;
  /** Text beside the grey button while nobody is selected. */
  missing: string;
  busy?: boolean;
  /** Shows the names of the selected contacts beside the button. */
  showPickName?: boolean;
  /** Called before `onSubmit`, but only if at least one contact is selected. */
  onSave?: (chosen: ContactRecord[]) => unknown;
}

/**
 * Asks for access to the contacts, or tells the user where to allow it. Once access is granted, the phone
 * book reloads by itself.
 */
const retry = { text: '重试', onPress: () => permissionHelper.contact.request() };

const NoContacts = observer(({ book: { failure } }: { book: PhoneBook }) =>
  failure ? (
    <Empty text="未能读取通讯录" hint={failure.message} action={retry} />
  ) : (
    <Empty text="通讯录为空" hint="只显示有手机号的联系人" />
  ),
);

const SubmitBar = observer(({ book, ...props }: ContactProps & { book: PhoneBook }) => {
  const { submitBtnTxt = '确定', missing, busy, showPickName, onSave } = props;
  const chosen = book.getCheckedContacts();
  // Only the first 20 names: more don't fit on the line, and thousands would be slow to lay out.
  const names = showPickName ? chosen.slice(0, 20).map(({ name }) => name) : [];
  const submit = () => {
    if (chosen.length) onSave?.(chosen);
    return book.tapSubmit();
  };
  const note = `已选${chosen.length}人${names.length ? `：${names.join('、')}` : ''}`;
  return (
    <BottomBar
      text={submitBtnTxt}
      busy={busy}
      note={note}
      missing={!chosen.length && missing}
      onMissing={submit}
      onPress={submit}
    />
  );
});

/**
 * The dark contact picker, with a submit button. An empty selection is submitted too: the screen then says
 * what is missing.
 */
export function Contact({ ref, ...props }: ContactProps) {
  const book = usePhoneBook({ ref, ...props });
  return (
    <Box flex color="black">
      <Box style={[styles.plr32, styles.ptb16]}>
        <SearchField returnKeyType="done" onChange={book.search} />
      </Box>
      <ContactList book={book} showMobile={props.showMobile} empty={<NoContacts book={book} />} />
      <SubmitBar book={book} {...props} />
    </Box>
  );
}
