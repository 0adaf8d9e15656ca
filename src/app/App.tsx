import { ToastHost } from 'kovan-component/ToastHost';
import { lazy, Suspense, useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { start, stop } from './lifecycle';
import { Navigator } from './Navigator';
import { Root } from './Root';
import { assembleStores } from './stores';

assembleStores();

const DialogHost = lazy(() => import('@/alert/DialogHost'));
const fill = { flex: 1, backgroundColor: '#1e1e1e' };

export function App() {
  useEffect(() => {
    start();
    return stop;
  }, []);
  return (
    <Root style={fill}>
      <SafeAreaProvider>
        <Navigator />
        <Suspense fallback={null}>
          <DialogHost />
        </Suspense>
        <ToastHost />
      </SafeAreaProvider>
    </Root>
  );
}
