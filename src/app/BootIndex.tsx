import { useIsFocused } from '@react-navigation/native';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { LoadingCover } from '@/components/screen/LoadingCover';
import { askConsent } from './consent';

/**
 * The first screen. Waits for the manager's consent, checks the stored sign-in, and opens the next screen
 * accordingly.
 */
export const BootIndex = observer((props: ScreenProps<{ from: string }>) => {
  const { boot } = rootStore;
  globalThis.__navigation = props.navigation;
  const from = getParam(props, 'from');
  const canStart = boot.ready && boot.agreed && !from;
  const needsConsent = useIsFocused() && boot.ready && !boot.agreed;

  useEffect(() => {
    if (needsConsent) askConsent();
  }, [needsConsent]);

  useEffect(() => {
    if (canStart) rootStore.auth.check().catch(() => rootStore.nav.replacePure('Login'));
  }, [canStart]);

  return (
    <LoadingCover
      caption={
        <Text bold size={48} color="brand">
          场馆管家
        </Text>
      }
    />
  );
});
