import { SafeView } from 'kovan-component/SafeView';
import { Contact } from 'kovan-contact/Contact';
import type { ContactRecord } from 'kovan-contact/records';
import { isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { observer } from 'mobx-react-lite';
import { useContactPicker } from '@/components/people/contactImport';
import { nobody } from './sendPoster';

export type ContactPickParams = { callback: (chosen: ContactRecord[], text: string) => unknown };

/** Hands contacts to the screen that opened it, as often as they are sent, and stays open. */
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
        missing={nobody}
        busy={isChanging('marketing.sendPoster')}
        onSubmit={(chosen) => callback?.(chosen, '')}
      />
    </SafeView>
  );
});
