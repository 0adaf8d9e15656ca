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
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { saveContacts, toContactRows, useContactPicker } from '@/components/people/contactImport';
import { useLeave } from '@/components/screen/useLeave';
import { asFunction } from '@/components/web/WebScreen';
import { afterListChange } from '@/stores/members/changes';
import { memberService, memberType } from '@/stores/members/memberService';

const changeName = 'members.importContacts';
const noSelectionText = '请选择用户';

export interface ContactParams {
  /**
   * Called after an import. Only for code outside this repository: the app's own lists reload by themselves.
   */
  refresh?: () => unknown;
  first?: boolean;
}

/**
 * Imports contacts as members, with a membership that is valid for a year. `first` is true if the app has
 * only just asked for access to the phone book.
 */
export default observer(function FromContactPage(screen: ScreenProps<'StadiumInfoSettingVipAddFromContact'>) {
  const { navigation, route } = screen;
  const { refresh, first } = getParams(screen);
  const { picker } = useContactPicker(navigation);
  const leave = useLeave(navigation);

  async function submit(chosen: ContactRecord[]) {
    if (!chosen.length) return toastInfo(noSelectionText);
    const rows = toContactRows(chosen, memberType, now().add(1, 'year'));
    await sendChange(changeName, {
      send: () => memberService.postContacts(rows),
      successText: ({ data }) => data ?? '',
      reload() {
        afterListChange();
        asFunction(refresh)?.();
      },
      repeatGuard: { key: `members ${currentScope().venue}`, action: '导入', shownIn: '会员列表' },
    });
    leave();
  }
  const onSubmit = (chosen: ContactRecord[]) => ignoreFailure(submit(chosen));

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
        missing={noSelectionText}
        busy={isChanging(changeName)}
        onSubmit={onSubmit}
        onSave={first === true ? saveContacts : undefined}
      />
    </SafeView>
  );
});
