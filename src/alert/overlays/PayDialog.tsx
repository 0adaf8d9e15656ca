import { MainButton } from 'kovan-component/ActionButton';
import { Center } from 'kovan-component/layout';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toYuanWithFen } from 'kovan-util/money';
import { checkInstall } from 'kovan-util/wechat';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Radio } from '@/components/itemRows';

const none = -1;
const wechat = 0;
const platformBalance = 3;

const hasWechat = () =>
  checkInstall().then(
    () => true,
    () => false,
  );

/** Whoever has enough on the platform pays with that. */
async function preselected(fee: number) {
  const { balance } = rootStore.user.info;
  if (balance !== undefined && Number(balance) >= fee) return platformBalance;
  return (await hasWechat()) ? wechat : none;
}

/** Confirms an amount before it is paid. It stays until the payment is over. */
export default observer(() => {
  const { payDialog, mask } = rootStore;
  const [type, setType] = useState(none);
  const choose = (kind: number) => {
    setType(kind);
    payDialog.setType(kind);
  };

  useEffect(() => {
    let isOpen = true;
    preselected(payDialog.fee).then((kind) => {
      if (!isOpen) return;
      setType(kind);
      payDialog.setType(kind);
    });
    return () => {
      isOpen = false;
    };
  }, []);

  const chooseWechat = async () => ((await hasWechat()) ? choose(wechat) : payDialog.toast('请先安装微信'));
  const close = () => mask.hide(payDialog.hide);
  return (
    <Sheet
      visible={payDialog.visible}
      title="支付"
      onClose={close}
      footer={<MainButton onPress={() => payDialog.setType(type).done()}>确认支付</MainButton>}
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
