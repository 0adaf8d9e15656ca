import { SafeView } from 'kovan-component/SafeView';
import { Contact } from 'kovan-contact/Contact';
import { ContactWhite } from 'kovan-contact/ContactWhite';
import type { ContactRecord } from 'kovan-contact/records';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { contactRows, saveContacts, useContactPicker } from '@/components/people/contactImport';
import { useLeave } from '@/components/screen/useLeave';
import { actionOf } from '@/components/web/WebScreen';
import { afterListChange } from '@/stores/members/changes';
import { memberService, memberType } from '@/stores/members/memberService';

const importing = 'members.importContacts';
const nobody = '请选择用户';

export interface ContactParams {
  /** Of callers: the app's own lists follow by themselves. */
  refresh?: () => unknown;
  first?: boolean;
}

/** Makes members of contacts, for a year. `first`: it opened with the question for the phone book. */
export default observer(function FromContactPage(screen: ScreenProps<'StadiumInfoSettingVipAddFromContact'>) {
  const { navigation, route } = screen;
  const { refresh, first } = getParams(screen);
  const { picker } = useContactPicker(navigation);
  const leave = useLeave(navigation);

  async function submit(chosen: ContactRecord[]) {
    if (!chosen.length) return toastInfo(nobody);
    const rows = contactRows(chosen, memberType, now().add(1, 'year'));
    await sendChange(importing, {
      send: () => memberService.postContacts(rows),
      done: ({ data }) => data ?? '',
      reload() {
        afterListChange();
        actionOf(refresh)?.();
      },
      once: { of: `members ${currentScope().venue}`, act: '导入', records: '会员列表' },
    });
    leave();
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
        missing={nobody}
        busy={isChanging(importing)}
        onSubmit={onSubmit}
        onSave={first === true ? saveContacts : undefined}
      />
    </SafeView>
  );
});
