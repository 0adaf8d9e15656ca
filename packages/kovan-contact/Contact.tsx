import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SearchField } from 'kovan-component/SearchField';
import { Empty } from 'kovan-component/states';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ContactList } from './ContactList';
import type { RowLook } from './ContactRow';
import type { PhoneBook } from './PhoneBook';
import type { ContactRecord } from './records';
import { type PickerProps, usePhoneBook } from './usePhoneBook';

interface ContactProps extends Omit<PickerProps, 'multi' | 'onPress'>, Pick<RowLook, 'showMobile'> {
  submitBtnTxt?: string;
  /** Asks for a choice, beside the grey button, until there is one. */
  missing: string;
  busy?: boolean;
  /** Names those who are ticked, beside the button. */
  showPickName?: boolean;
  /** Hears of a submitted choice too, and never of anybody who wasn't ticked. */
  onSave?: (chosen: ContactRecord[]) => unknown;
}

/** Once access is granted, the book reads by itself; a refusal says where to change it. */
const retry = { text: '重试', onPress: () => permissionHelper.contact.request() };

const Nobody = observer(({ book: { failure } }: { book: PhoneBook }) =>
  failure ? (
    <Empty text="未能读取通讯录" hint={failure.message} action={retry} />
  ) : (
    <Empty text="通讯录为空" hint="只显示有手机号的联系人" />
  ),
);

const Foot = observer(({ book, ...props }: ContactProps & { book: PhoneBook }) => {
  const { submitBtnTxt = '确定', missing, busy, showPickName, onSave } = props;
  const chosen = book.getCheckedContacts();
  // More have no room on the line, and of thousands it would be slow to lay out.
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

/** The dark picker, with its button. That submits an empty choice too: the screen says what is missing. */
export function Contact({ ref, ...props }: ContactProps) {
  const book = usePhoneBook({ ref, ...props });
  return (
    <Box flex color="black">
      <Box style={[styles.plr32, styles.ptb16]}>
        <SearchField returnKeyType="done" onChange={book.search} />
      </Box>
      <ContactList book={book} showMobile={props.showMobile} empty={<Nobody book={book} />} />
      <Foot book={book} {...props} />
    </Box>
  );
}
