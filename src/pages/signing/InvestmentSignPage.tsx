import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { investmentStatement, signInvestment } from '@/stores/signing/signInvestment';
import { StatementScreen, type StatementScreenProps } from './StatementScreen';

async function readStatement() {
  const { applyJoin } = rootStore;
  if (!applyJoin.has_data) await applyJoin.fetchInfo();
  return { data: investmentStatement() };
}

interface InvestmentSigningProps extends ScreenProps, Pick<StatementScreenProps, 'save'> {}

/** Records the video with which the manager signs the agreement on the platform's investment in the venue. */
export function InvestmentSigning({ navigation, save }: InvestmentSigningProps) {
  const { data, failure, reload } = useRequest(readStatement, [], { quiet: true });
  if (!data)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  return (
    <StatementScreen
      navigation={navigation}
      text={data}
      hint="对准脸型在30秒内完成复述上面的文字录制并保存，才签约成功"
      save={save}
    />
  );
}

export default function InvestmentSignPage(screen: ScreenProps) {
  return <InvestmentSigning {...screen} save={signInvestment} />;
}
