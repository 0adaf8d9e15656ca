import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import ListButton from '@/components/list/ListButton';

/** Header button that opens the list of earlier monthly statements. */
export default function RecordsButton() {
  const { bank } = getParams<{ bank?: boolean }>({ route: useRoute() });
  return (
    <ListButton
      to={bank ? 'SettledAccount' : 'SettledAccountAI'}
      paramsOf={() => ({ title: '结算对账单列表' })}
    />
  );
}
