import { BottomBar } from 'kovan-component/BottomBar';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { dayjs } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { introductionEntry } from './actionLog';
import { buySubscription, isBuying, useSubscription } from './subscription';

interface ValidityCardProps {
  hideRecharge?: boolean;
  actionLog?: ActionLog;
}

const styles = createStyle({ state: { minHeight: 96 } });

/**
 * Bottom bar that shows how long the management system is paid for, with a button to renew the subscription.
 */
export const ValidityCard = observer(({ hideRecharge, actionLog }: ValidityCardProps) => {
  const state = useSubscription();
  if (hideRecharge) return null;
  if (state === 'none')
    return <BottomBar text="使用说明" onPress={() => openEntry(introductionEntry(actionLog))} />;
  const end = dayjs(rootStore.stadium.info.expired_date).format('YYYY年MM月D日');
  const renew = () => buySubscription();
  return (
    <BottomBar text="续费" busy={isBuying()} onPress={renew}>
      <Column centerV style={styles.state} onPress={renew}>
        <Text size={28} lineHeight={40} color="text2Dark">
          {state === 'valid' ? `有效期至${end}` : '已过期，续费后可继续使用'}
        </Text>
      </Column>
    </BottomBar>
  );
});
