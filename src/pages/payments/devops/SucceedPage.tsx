import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import { reloadExpiry } from './devops';

export default function SucceedPage(screen: ScreenProps<'StadiumDevopsSucceed'>) {
  const [time] = useState(() => now().format('YYYY年MM月DD日 HH:mm'));
  useEffect(() => void ignoreFailure(reloadExpiry()), []);
  const lines = ['支付方式：微信支付', `订单编号：${getParam(screen, 'tradeno', '')}`, `下单时间：${time}`];
  return (
    <DonePage
      title="支付成功"
      lines={lines}
      button="完成"
      onPress={() => rootStore.nav.navigate('HomeTab')}
    />
  );
}
