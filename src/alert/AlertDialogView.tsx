import { ConfirmDialog } from 'kovan-component/confirmDialog';
import { Center } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { AlertStore } from './AlertStore';

const CloseIcon = ({ onPress }: { onPress: () => void }) => (
  <Center style={styles.mt48}>
    <Center width={88} height={88} onPress={onPress} accessibilityLabel="关闭">
      <Icons name="close_circle" size={64} color="white" />
    </Center>
  </Center>
);

/** Renders an alert store's dialog. A dialog with a higher `rank` covers those with a lower one. */
export const AlertDialogView = observer(({ store, rank }: { store: AlertStore; rank: number }) => {
  const { config, isBusy, tapConfirm, tapCancel, tapAlert, tapClose, leave } = store;
  const { withClose, isAlert } = config;
  return (
    <ConfirmDialog
      {...config}
      rank={rank}
      tapConfirm={tapConfirm}
      tapCancel={tapCancel}
      tapAlert={tapAlert}
      busy={isBusy}
      onLeave={leave}
      footerSuffix={withClose && !isAlert ? <CloseIcon onPress={tapClose} /> : config.footerSuffix}
    />
  );
});
