import { SizedBox } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { tripleClick } from 'kovan-util/tools';
import { useMemo } from 'react';

/** An invisible area: three quick taps check for a newer version of the app. */
export function SwitchAppUpdate() {
  const check = useMemo(
    () =>
      tripleClick(() => {
        toastInfo('正在检测中...');
        rootStore.device.checkLatestUpdate();
      }),
    [],
  );
  return <SizedBox width={200} height={200} accessible={false} focusable={false} onPress={check} />;
}
