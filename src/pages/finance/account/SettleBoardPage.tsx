import { Box, Button } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Amount } from '@/components/Amount';
import { openEntry } from '@/components/entry';
import { CardPage } from '@/components/form/FormPage';
import { requestDocuments } from '@/pages/home/ai/settle/actions';
import { Settle } from '@/pages/home/ai/settle/Settle';
import { hasDocuments } from './forms';

function isEnableReceiveSetting() {
  if (!hasDocuments()) requestDocuments('MoneyCollectSettingPage');
  return hasDocuments();
}

async function cashOut() {
  const { ai, permission } = rootStore;
  if (!Number(ai.settlement.setting_status)) return toastInfo('请先完成收款设置');
  // Check the permission to move the venue's money here: with a link, even staff without it can open this
  // page.
  if (await permission.allows('stadium-settlement'))
    openEntry({ to: 'CashOutPage', params: { isMerchant: true, title: '场馆账户返还' } });
}

/** Shows how much the venue is paid in the current month, and the balance that the platform holds for it. */
export default observer(function SettleBoardPage() {
  const { ai, user } = rootStore;
  const failure = ai.failureOf('settlement');
  const { venue } = currentScope();
  useEffect(() => {
    if (venue) rootStore.ai.fetchStatisticsSettlement();
  }, [venue]);
  return (
    <CardPage>
      <FailureBar text={failure?.message} onRetry={ai.fetchStatisticsSettlement} />
      <Settle isEnableReceiveSetting={isEnableReceiveSetting} />
      <Card color="white20">
        <Box row centerV style={styles.ptb24}>
          <Box flex style={styles.pl24}>
            <Text size={28} color="white80">
              场馆帐户(元)
            </Text>
            <Amount fen={user.info.merchant_balance ?? 0} unit="" room={10} />
          </Box>
          <Button center width={160} height={136} onPress={cashOut}>
            <Icons name="wallet_item" size={56} color="brand" />
            <Text bold size={28} color="white" style={styles.mt8}>
              转出
            </Text>
          </Button>
        </Box>
      </Card>
    </CardPage>
  );
});
