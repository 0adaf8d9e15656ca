import { useRoute } from '@react-navigation/native';
import ListButton from '@/components/list/ListButton';

/** In the header of a month's statement: leads to the earlier ones. */
export default function RecordsButton() {
  const { bank } = (useRoute().params ?? {}) as { bank?: boolean };
  return (
    <ListButton
      to={bank ? 'SettledAccount' : 'SettledAccountAI'}
      paramsOf={() => ({ title: '结算对账单列表' })}
    />
  );
}
