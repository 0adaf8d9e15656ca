import { AccountScreen } from './AccountScreen';
import { forms } from './forms';

/** Account form for a bank card. Asks for an invitation code instead of the business licence. */
export default function MoneyCollectSettingExtPage() {
  return <AccountScreen form={forms.bankByCode} />;
}
