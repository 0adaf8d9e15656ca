import { MainButton } from 'kovan-component/ActionButton';
import { ItemRadio } from 'kovan-component/item';
import { Center } from 'kovan-component/layout';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toYuanWithFen } from 'kovan-util/money';
import { checkInstall } from 'kovan-util/wechat';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

const none = -1;
const wechat = 0;

/**
 * Asks the manager to confirm an amount before paying it with WeChat, the only payment method. The code that
 * opened the sheet closes it after the payment.
 */
export default observer(() => {
  const { payDialog, mask } = rootStore;
  const { visible, type } = payDialog;
  useEffect(() => {
    if (!visible) return;
    checkInstall().then(
      () => payDialog.setType(wechat),
      () => payDialog.setType(none),
    );
  }, [visible]);

  const chooseWechat = () =>
    checkInstall('请先安装微信').then(
      () => payDialog.setType(wechat),
      ({ message }) => payDialog.toast(message),
    );
  const close = () => mask.hide(payDialog.hide);
  return (
    <Sheet
      visible={visible}
      title="支付"
      onClose={close}
      footer={<MainButton onPress={payDialog.done}>确认支付</MainButton>}
    >
      <Center height={176}>
        <Text size={88} family="DINCondensed-Bold" color="black">
          ¥{toYuanWithFen(payDialog.fee)}
        </Text>
      </Center>
      <ItemRadio
        full
        divideUp
        icon="wechatpay"
        label="微信"
        checked={type === wechat}
        onPress={chooseWechat}
      />
    </Sheet>
  );
});
