import { BottomBar } from 'kovan-component/BottomBar';
import { Card, Column, Row } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { confirm, isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, trackScreen } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { urlConstants } from 'kovan-util/urls';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { invoiceService } from '@/stores/payments/invoiceService';
import { InvoicingDetails } from './InvoicingDetails';
import { amountOf, useHasRecords } from './selection';

const styles = createStyle({
  guide: { paddingHorizontal: 32, paddingTop: 8, paddingBottom: 28 },
  step: { minHeight: 88 },
});

const sendAction = 'payments.sendInvoice';

async function send(ids: string[]) {
  const isHere = trackScreen();
  if (!(await confirm({ title: '确定发送？' })) || !isHere()) return;
  const fields = { stadium_id: currentScope().venue, settlement_ids: ids.join() };
  await sendChange(sendAction, {
    send: () => invoiceService.postSend(fields),
    successText: '应开发票金额已发送短信',
  });
}

const showHelp = () =>
  rootStore.nav.navigate('Web', {
    title: '开具电子发票流程',
    url: `${urlConstants.AGREEMENT_PATH}1.6/invoice_help.html`,
  });

const step = { size: 28, bold: true, color: 'black' } as const;
const advice = { size: 28, lineHeight: 42, color: 'text2', style: styles.pl16 } as const;

const Guide = () => (
  <Card color="white" style={styles.guide}>
    <Row centerV spread wrap>
      <Text {...step}>· 你未开好“电子发票”</Text>
      <TextButton onPress={showHelp}>我如何开电子发票？</TextButton>
    </Row>
    <Text {...advice}>点击“发送”，你本次选择的开票金额将会已短信的方式发送到你的手机号</Text>
    <Row centerV style={styles.step}>
      <Text {...step}>· 你已开好“电子发票”</Text>
    </Row>
    <Text {...advice}>点击“上传”，及时上传你已开好的电子发票，以免延误下一次的结算审核。</Text>
  </Card>
);

/** Shows how much to invoice, and to whom. */
export default observer(function InvoiceCreatePage(screen: ScreenProps<'InvoiceCreatePage'>) {
  const { settleMap = {}, fromPage } = getParams(screen);
  const { nav } = rootStore;
  const settleIds = Object.keys(settleMap);
  if (!useHasRecords(settleIds)) return null;
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="上传"
          other={{
            text: '发送',
            busy: isChanging(sendAction),
            onPress: () => ignoreFailure(send(settleIds)),
          }}
          onPress={() => nav.navigate('InvoiceUploadPage', { settleIds, fromPage })}
        />
      }
    >
      <Column style={styles.plr32}>
        <Text size={28} lineHeight={56} color="text2Dark">
          {'你已选择 '}
          <Text size={36} color="white" family="DINCondensed-Bold">
            {settleIds.length}
          </Text>
          {' 条转出记录'}
        </Text>
        <Text size={28} lineHeight={80} color="text2Dark">
          {'应开发票金额合 '}
          <Text size={64} color="brand" family="DINCondensed-Bold">
            {toYuanWithFen(amountOf(settleMap))}
          </Text>
          {' 元'}
        </Text>
      </Column>
      <Guide />
      <InvoicingDetails />
    </CardPage>
  );
});
