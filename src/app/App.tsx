import { setSafeViewDefaults } from 'kovan-component/safeViewDefaults';
import { ToastHost } from 'kovan-component/ToastHost';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { DialogHost } from '@/alert/DialogHost';
import { start, stop } from './lifecycle';
import { Navigator } from './Navigator';
import { Root } from './Root';
import { registerStartStores } from './startStores';

registerStartStores();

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
      <SafeAreaProvider>
        <Navigator />
        <DialogHost />
        <ToastHost />
      </SafeAreaProvider>
    </Root>
  );
}
