import { SafeView } from 'kovan-component/SafeView';
import { Contact } from 'kovan-contact/Contact';
import { ContactWhite } from 'kovan-contact/ContactWhite';
import type { PhoneBook } from 'kovan-contact/PhoneBook';
import type { ContactRecord } from 'kovan-contact/records';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { action } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type RefObject, useEffect, useRef } from 'react';
import { HeaderAction } from '@/components/HeaderBar';
import { useLeaveQuestion } from '@/components/useLeaveQuestion';
import { actionOf } from '@/components/web/WebScreen';
import { importService } from '@/stores/members/importService';
import { type ContactRow, memberService, memberType } from '@/stores/members/memberService';

const setAllSelected = action((isAll: boolean) => {
  rootStore.stadiumCUser.all_selected = isAll;
});

const AllOrNone = observer(({ picker }: { picker: RefObject<PhoneBook | null> }) => {
  const { all_selected } = rootStore.stadiumCUser;
  const toggle = () => {
    if (!picker.current?.contacts?.length) return;
    if (all_selected) picker.current.onUnCheck();
    else picker.current.onSelectAll();
    setAllSelected(!all_selected);
  };
  return <HeaderAction onPress={toggle}>{all_selected ? '不选' : '全选'}</HeaderAction>;
});

function rowsOf(chosen: ContactRecord[]): ContactRow[] {
  const valid_time_end = now().add(1, 'year').format('YYYY-MM-DD HH:mm:ss');
  return chosen.map(({ name, mobile }) => ({
    ...{ stadium_id: currentScope().venue, vip_name: name, user_type: memberType, valid_time_end },
    ...{ balance: 0, mobile, description: '' },
  }));
}

const save = (chosen: ContactRecord[]) => quietly(importService.postChosenContacts(chosen));

/** Makes members of contacts, for a year. `first`: it opened with the question for the phone book. */
export default observer(function FromContactPage(screen: ScreenProps<{ refresh: unknown; first: boolean }>) {
  const { navigation, route } = screen;
  const { refresh, first } = getParams(screen);
  const { alert } = rootStore;
  const picker = useRef<PhoneBook>(null);
  const leave = useLeaveQuestion(navigation, () => false);
  useEffect(() => {
    navigation.setOptions({ headerRight: () => <AllOrNone picker={picker} /> });
    // The ticks go with the page.
    return () => setAllSelected(false);
  }, [navigation]);

  async function submit(chosen: ContactRecord[]) {
    if (!chosen.length) return alert.rejectWith('请选择用户');
    const send = () => inScope(memberService.postContacts(rowsOf(chosen)));
    const { data } = await alert.fetchWith('submit', send).catch(alert.rejectWith);
    toastSuccess(data ?? '');
    leave();
    actionOf(refresh)?.();
  }
  const onSubmit = (chosen: ContactRecord[]) => quietly(submit(chosen));

  return route.name === 'StadiumInfoSettingVipAddFromContactWhile' ? (
    <SafeView style={{ backgroundColor: colors.white }}>
      <ContactWhite ref={picker} icon={false} multi={false} onSubmit={onSubmit} />
    </SafeView>
  ) : (
    <SafeView>
      <Contact
        showMobile
        ref={picker}
        submitBtnTxt="导入"
        busy={alert.loading('submit')}
        onSubmit={onSubmit}
        onSave={first === true ? save : undefined}
      />
    </SafeView>
  );
});
