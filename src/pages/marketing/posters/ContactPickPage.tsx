import { SafeView } from 'kovan-component/SafeView';
import { Contact } from 'kovan-contact/Contact';
import type { ContactRecord } from 'kovan-contact/records';
import { isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { observer } from 'mobx-react-lite';
import { useContactPicker } from '@/components/people/contactImport';
import { noContactsText } from './sendPoster';

export type ContactPickParams = { callback: (chosen: ContactRecord[], text: string) => unknown };

/**
 * Page for picking contacts. Calls `callback` with the chosen ones each time the manager taps the send
 * button, and stays open.
 */
export default observer(function ContactPickPage(screen: ScreenProps<'ContactPickPage'>) {
  const callback = getParam(screen, 'callback');
  const { picker } = useContactPicker(screen.navigation);
  return (
    <SafeView>
      <Contact
        showMobile
        showPickName
        ref={picker}
        submitBtnTxt="发送"
        missing={noContactsText}
        busy={isChanging('marketing.sendPoster')}
        onSubmit={(chosen) => callback?.(chosen, '')}
      />
    </SafeView>
  );
});
