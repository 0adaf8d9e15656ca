import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { enter } from '@/components/entry';
import type { HomeList } from '@/stores/home/homeRefresh';
import { LitPart } from '../guide/tabTours';
import { useHomeSlot } from '../useHomeSlot';
import { AIHardwareAcceptancePanel } from './AIHardwareAcceptancePanel';
import { HoursCard, IncomeCard } from './DayCards';
import { entries } from './entries';
import { Guard } from './Guard';
import { loadAITab } from './load';
import { Marketing } from './Marketing';
import { HalfTitle } from './SectionTitle';
import { Settle } from './settle/Settle';

const styles = createStyle({ page: { paddingTop: 20, paddingBottom: 32 } });

const keepList = (list: HomeList | null) => rootStore.ai.setRef('StadiumAI', list);

/** The venue as an AI venue: what it is paid, what the robot sells, and the controls of its equipment. */
export default observer(() => {
  const { ai, stadium, stadiumAIProject } = rootStore;
  const refresh = useHomeSlot(1, loadAITab);
  const failure = ai.failureOf();
  if (stadiumAIProject.checkButtonVisible)
    return (
      <SafeView>
        <AIHardwareAcceptancePanel />
      </SafeView>
    );
  return (
    <SafeView>
      <FailureBar text={failure?.message} onRetry={() => ai.refresh()} />
      <RefreshView getRef={keepList} api={refresh} loadMore={false} flex contentStyle={styles.page}>
        <Settle goReceiveSetting={() => enter(entries.receiveSetting)} />
        {!stadium.hasLimitAI(true) && <IncomeCard />}
        <LitPart of="hours">
          <HoursCard />
        </LitPart>
        <LitPart of="marketing">
          <HalfTitle title="AI球友营销" />
        </LitPart>
        <Marketing />
        <LitPart of="guard">
          <HalfTitle title="AI场馆值守" />
        </LitPart>
        <Guard />
      </RefreshView>
    </SafeView>
  );
});
