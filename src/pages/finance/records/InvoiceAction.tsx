import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { payoutMethods } from '@/stores/finance/codes';

/** Header button for invoices. Only a venue that is paid to a bank card has to provide them. */
export default observer(function InvoiceAction() {
  const params = getParams({ route: useRoute() });
  const { ai, nav } = rootStore;
  if (Number(ai.settlement?.method) !== payoutMethods.bank) return null;
  return <HeaderAction onPress={() => nav.navigate('InvoiceIndexPage', params)}>开发票</HeaderAction>;
});
