import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { useEffect, useState } from 'react';
import { DonePage } from '@/components/DonePage';
import { reloadExpiry } from './devops';

export default function SucceedPage(screen: ScreenProps<{ tradeno: string }>) {
  const [time] = useState(() => now().format('YYYY年MM月DD日 HH:mm'));
  useEffect(() => void quietly(reloadExpiry()), []);
  const lines = ['支付方式：微信支付', `订单编号：${getParam(screen, 'tradeno', '')}`, `下单时间：${time}`];
  return (
    <DonePage title="支付成功" button="完成" onPress={() => rootStore.nav.navigate('HomeTab')}>
      <Card color="white" style={[styles.plr32, styles.ptb24]}>
        {lines.map((line) => (
          <Text key={line} selectable size={28} lineHeight={56} color="black">
            {line}
          </Text>
        ))}
      </Card>
    </DonePage>
  );
}
