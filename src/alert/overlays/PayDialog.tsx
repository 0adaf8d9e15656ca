import { MainButton } from 'kovan-component/ActionButton';
import { Center } from 'kovan-component/layout';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toYuanWithFen } from 'kovan-util/money';
import { checkInstall } from 'kovan-util/wechat';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Radio } from '@/components/itemRows';

const none = -1;
const wechat = 0;

const hasWechat = () =>
  checkInstall().then(
    () => true,
    () => false,
  );

/** Confirms an amount before it is paid, always through WeChat. It stays until the payment is over. */
export default observer(() => {
  const { payDialog, mask } = rootStore;
  const { visible, type } = payDialog;
  useEffect(() => {
    if (visible) hasWechat().then((has) => payDialog.setType(has ? wechat : none));
  }, [visible]);

  const chooseWechat = async () =>
    (await hasWechat()) ? payDialog.setType(wechat) : payDialog.toast('请先安装微信');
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
      <Radio full divideUp icon="wechatpay" label="微信" checked={type === wechat} onPress={chooseWechat} />
    </Sheet>
  );
});
