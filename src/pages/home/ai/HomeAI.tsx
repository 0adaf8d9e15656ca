import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import type { HomeList } from '@/stores/home/homeRefresh';
import { TabTourStep } from '../guide/tabTours';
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

const registerList = (list: HomeList | null) => rootStore.ai.setRef('StadiumAI', list);

/**
 * The AI tab of the home screen: how much the venue is paid, what the robot sells, and the controls of the
 * equipment.
 */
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
      <RefreshView getRef={registerList} api={refresh} loadMore={false} flex contentStyle={styles.page}>
        <Settle goReceiveSetting={() => openEntry(entries.receiveSetting)} />
        {!stadium.hasLimitAI(true) && <IncomeCard />}
        <TabTourStep of="hours">
          <HoursCard />
        </TabTourStep>
        <TabTourStep of="marketing">
          <HalfTitle title="AI球友营销" />
        </TabTourStep>
        <Marketing />
        <TabTourStep of="guard">
          <HalfTitle title="AI场馆值守" />
        </TabTourStep>
        <Guard />
      </RefreshView>
    </SafeView>
  );
});
