import { AccountScreen } from './AccountScreen';

export default function MoneyCollectSettingPage() {
  return <AccountScreen />;
}
