import { AccountScreen } from './AccountScreen';
import { forms } from './forms';

/** A bank card, with an invitation code in place of the business licence. */
export default function MoneyCollectSettingExtPage() {
  return <AccountScreen form={forms.bankByCode} />;
}
