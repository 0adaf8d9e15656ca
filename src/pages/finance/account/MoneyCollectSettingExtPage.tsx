import { AccountScreen } from './AccountScreen';
import { forms } from './forms';

/**
 * Form for a bank card that receives the venue's money. Asks for an invitation code instead of the business
 * licence.
 */
export default function MoneyCollectSettingExtPage() {
  return <AccountScreen form={forms.bankByCode} />;
}
