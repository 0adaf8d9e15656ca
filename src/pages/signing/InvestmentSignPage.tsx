import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { investmentStatement, signInvestment } from '@/stores/signing/signInvestment';
import { StatementScreen, type StatementScreenProps } from './StatementScreen';

async function readStatement() {
  const { applyJoin } = rootStore;
  if (!applyJoin.has_data) await applyJoin.fetchInfo();
  return { data: investmentStatement() };
}

interface InvestmentSigningProps extends ScreenProps, Pick<StatementScreenProps, 'save'> {}

/** Signs the agreement about the platform's investment on video. */
export function InvestmentSigning({ navigation, save }: InvestmentSigningProps) {
  const { data, failure, reload } = useAnswer(readStatement, [], { quiet: true });
  if (!data)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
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
