import type { PhoneBook } from 'kovan-contact/PhoneBook';
import type { ContactRecord } from 'kovan-contact/records';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import type { Dayjs } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { action } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type RefObject, useEffect, useRef } from 'react';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { importService } from '@/stores/members/importService';
import type { ContactRow } from '@/stores/members/memberService';

const setAllSelected = action((isAll: boolean) => {
  rootStore.stadiumCUser.all_selected = isAll;
});

const SelectAllButton = observer(({ picker }: { picker: RefObject<PhoneBook | null> }) => {
  const { all_selected } = rootStore.stadiumCUser;
  const toggle = () => {
    if (!picker.current?.contacts?.length) return;
    if (all_selected) picker.current.onUnCheck();
    else picker.current.onSelectAll();
    setAllSelected(!all_selected);
  };
  return <HeaderAction onPress={toggle}>{all_selected ? '不选' : '全选'}</HeaderAction>;
});

/**
 * Returns a ref for the contact picker of an import page, and adds a header button that selects all contacts
 * or none.
 */
export function useContactPicker(navigation: Navigator) {
  const picker = useRef<PhoneBook>(null);
  useEffect(() => {
    navigation.setOptions({ headerRight: () => <SelectAllButton picker={picker} /> });
    // Reset `all_selected` too: the selection itself is lost when the page closes.
    return () => setAllSelected(false);
  }, [navigation]);

  const clearCheck = () => {
    picker.current?.onUnCheck();
    setAllSelected(false);
  };
  return { picker, clearCheck };
}

/** Converts contacts to members or players, depending on `user_type`. */
export const toContactRows = (chosen: ContactRecord[], user_type: number, validUntil: Dayjs): ContactRow[] =>
  chosen.map(({ name, mobile }) => ({
    stadium_id: currentScope().venue,
    vip_name: name,
    user_type,
    balance: 0,
    mobile,
    description: '',
    valid_time_end: validUntil.format('YYYY-MM-DD HH:mm:ss'),
  }));

/**
 * Reports the chosen contacts to the servers, in addition to the import itself. Use it as the picker's
 * `onSave` if the user has only just allowed access to the phone book.
 */
export const saveContacts = (chosen: ContactRecord[]) =>
  ignoreFailure(rootStore.alert.baseFetch('save', () => importService.postChosenContacts(chosen), [], false));
