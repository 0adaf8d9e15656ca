import { MainButton } from 'kovan-component/ActionButton';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const hint = '请开启消息通知权限';

/** Shown after sign-in if the phone doesn't allow the app to post notifications. */
export default observer(() => {
  const close = () => {
    rootStore.config.isShowPushCloseTipView = false;
  };
  const open = () => {
    close();
    permissionHelper.notification.goToSettings().catch(() => {});
  };
  return (
    <Sheet visible title={hint} onClose={close} footer={<MainButton onPress={open}>去开启</MainButton>}>
      <Text center size={30} color="text2" style={[styles.p32, styles.pt48]}>
        {hint}
      </Text>
    </Sheet>
  );
});
