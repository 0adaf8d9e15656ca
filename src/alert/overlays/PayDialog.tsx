import { BrandButton } from 'kovan-component/button';
import { DialogCenter } from 'kovan-component/dialog';
import { Card, Center, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icon } from 'kovan-icon/Icon';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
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
    <DialogCenter visible={payDialog.visible} onCancel={close}>
      <Card zeroMargin width={622} padding={32} color="white" borderRadius={32}>
        <Center height={120}>
          <Text size={56} bold color="black">
            ¥{toYuanWithFen(payDialog.fee)}
          </Text>
        </Center>
        <Radio
          full
          icon="wechatpay"
          label="微信"
          labelStyle={styles.bold}
          checked={type === wechat}
          onPress={chooseWechat}
        />
        <SizedBox height={32} />
        <BrandButton zeroMargin full onPress={() => payDialog.setType(type).done()}>
          确认支付
        </BrandButton>
      </Card>
      <Center width={96} height={96} accessibilityLabel="关闭" style={styles.mt32} onPress={close}>
        <Icon name="pay_delete" />
      </Center>
    </DialogCenter>
  );
});
