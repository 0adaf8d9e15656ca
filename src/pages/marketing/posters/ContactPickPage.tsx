import { SafeView } from 'kovan-component/SafeView';
import { TextButton } from 'kovan-component/TextButton';
import { Contact } from 'kovan-contact/Contact';
import type { PhoneBook } from 'kovan-contact/PhoneBook';
import type { ContactRecord } from 'kovan-contact/records';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { isSending } from '../sending';

type Params = { callback: (chosen: ContactRecord[], text: string) => unknown };

/** Hands contacts to the screen that opened it, as often as they are sent, and stays open. */
export default observer(function ContactPickPage(screen: ScreenProps<Params>) {
  const callback = getParam(screen, 'callback');
  const picker = useRef<PhoneBook>(null);
  const [isAllSelected, setAllSelected] = useState(false);
  function toggle() {
    if (!picker.current?.contacts?.length) return;
    if (isAllSelected) picker.current.onUnCheck();
    else picker.current.onSelectAll();
    setAllSelected(!isAllSelected);
  }
  return (
    <SafeView>
      <Contact
        showMobile
        showPickName
        ref={picker}
        submitBtnTxt="发送"
        busy={isSending()}
        renderRightBtn={() => <TextButton onPress={toggle}>{isAllSelected ? '不选' : '全选'}</TextButton>}
        onSubmit={(chosen) => callback?.(chosen, '')}
      />
    </SafeView>
  );
});
