import { rootStore } from 'kovan-state/rootStore';
import { urlConstants } from 'kovan-util/urls';
import { HeaderAction } from '@/components/screen/HeaderBar';

const title = '使用说明';

export default function FinanceHelpButton() {
  const url = `${urlConstants.AGREEMENT_PATH}1.6/finance_help.html`;
  return (
    <HeaderAction color="text2Dark" onPress={() => rootStore.nav.navigate('Web', { title, url })}>
      {title}
    </HeaderAction>
  );
}
