import { SafeView } from 'kovan-component/SafeView';
import { ContactWhite } from 'kovan-contact/ContactWhite';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { colors } from 'kovan-style/colors';
import { useLeave } from '@/components/screen/useLeave';

export type RechargeContactPickParams = { callback: (mobile: string, name: string) => unknown };

/** Lets the manager pick a number from the phone book, and passes it to `callback`. */
export default function RechargeContactPickPage(screen: ScreenProps<'RechargeContactPickPage'>) {
  const { callback } = getParams(screen);
  const leave = useLeave(screen.navigation);
  function pick(mobile: string) {
    if (!screen.navigation.isFocused()) return;
    if (typeof callback === 'function') callback(mobile, '');
    leave();
  }
  return (
    <SafeView style={{ backgroundColor: colors.white }}>
      <ContactWhite lightSearchView icon={false} multi={false} onPress={pick} />
    </SafeView>
  );
}
