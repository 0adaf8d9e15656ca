import { ScreenLayer } from 'kovan-component/overlay';
import { setSafeViewDefaults } from 'kovan-component/safeViewDefaults';
import { ToastHost } from 'kovan-component/ToastHost';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { DialogHost } from '@/alert/DialogHost';
import { addRoutes } from './addRoutes';
import { FitToWindow } from './FitToWindow';
import { start, stop } from './lifecycle';
import { Navigator } from './Navigator';
import { Root } from './Root';
import { startRoutes } from './startRoutes';
import { registerStartStores } from './startStores';

registerStartStores();
addRoutes(startRoutes);

const dark = { backgroundColor: '#1e1e1e' };
const fill = { flex: 1, ...dark };

setSafeViewDefaults({ screen: dark, style: dark, statusBar: false, barStyle: 'light-content' });

export function App() {
  useEffect(() => {
    start();
    return stop;
  }, []);
  return (
    <Root style={fill}>
      <FitToWindow>
        <SafeAreaProvider>
          <ScreenLayer>
            <Navigator />
          </ScreenLayer>
          <DialogHost />
          <ToastHost />
        </SafeAreaProvider>
      </FitToWindow>
    </Root>
  );
}
