import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { confirm, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { billService } from '@/stores/orders/billService';

/**
 * Offers to contact customer service: only the platform can switch the venue back to accepting orders
 * manually.
 */
async function requestManualMode() {
  if (await confirm({ title: '请联系客服为您切换为手动接单模式', confirmText: '联系客服' }))
    CompositeDialogs.tapContactCustomerService({ alert: rootStore.alertOther });
}

async function enableAutomaticMode() {
  const { stadium } = rootStore;
  const isSure = await confirm({
    title: '确定设置为自动接单？',
    contentText: '设置后，系统会自动为您接单，请确保场地供应！\n再次切换为手动接单需联系客服。',
    contentColor: 'danger',
    contentCenter: true,
    danger: true,
  });
  if (!isSure) return;
  const { venue } = currentScope();
  const { data } = await sendChange('orders.autoReceive', {
    send: () => billService.postAutoReceive(venue),
    reload: () => stadium.fetchStadiumPureInfo(currentScope().venue),
  });
  stadium.updateAttr({ is_auto_wechatbill_receive: data });
}

const Mode = ({ name, isOn }: { name: string; isOn: boolean }) => (
  <Box center height={56} borderRadius={28} color={isOn ? 'brand' : undefined} style={styles.plr20}>
    <Text size={26} bold={isOn} color={isOn ? 'black' : 'text2'}>
      {isOn ? `当前${name}` : name}
    </Text>
  </Box>
);

/** Switches between accepting WeChat orders manually and automatically. */
export const AutoReceiveBillSwitch = observer(() => {
  const isAutomatic = Number(rootStore.stadium.info.is_auto_wechatbill_receive) === 1;
  return (
    <Button
      centerV
      height={88}
      accessibilityRole="switch"
      accessibilityLabel="自动接单"
      aria-checked={isAutomatic}
      onPress={isAutomatic ? requestManualMode : enableAutomaticMode}
    >
      <Box row borderRadius={28} color="bg">
        <Mode name="手动接单" isOn={!isAutomatic} />
        <Mode name="自动接单" isOn={isAutomatic} />
      </Box>
    </Button>
  );
});
