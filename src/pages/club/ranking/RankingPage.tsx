import { Box } from 'kovan-component/Box';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Tabs } from 'kovan-component/tabs/Tabs';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { rankingPeriods } from '@/stores/club/rankingController';
import type { RankingEntry } from '@/stores/club/types';
import { RankingRow } from './RankingRow';

/** Ranks the club's players by their results in challenges, and links to the prizes. */
export default observer(function RankingPage() {
  const { club } = rootStore;
  const { rankingControllerInstance: ranking } = club;
  const { period, prizeSettingType, prizeTitle: title, choosePeriod } = ranking;
  const list = useRef<PagedList<RankingEntry>>(undefined);
  useEffect(() => () => choosePeriod(0), [choosePeriod]);

  return (
    <SafeView>
      <Tabs
        spread
        tabs={rankingPeriods.map(({ label }) => label)}
        index={prizeSettingType}
        onChange={(index) => {
          if (index === prizeSettingType) list.current?.pull();
          else choosePeriod(index);
        }}
      />
      <RefreshView<RankingEntry>
        flex
        getRef={(rows) => {
          list.current = rows;
        }}
        perpage={pageSizes.ranking}
        queryKey={[club.id, period.type]}
        api={(page) => clubService.getRanks(period.type, page)}
        contentStyle={styles.pt16}
        loadingText="加载中"
        empty={{ text: '暂无排行信息', hint: '去俱乐部发起挑战，获取球友战绩' }}
        renderHeader={
          <Box style={styles.pb24}>
            <Group>
              <EntryRow
                divide={false}
                label={title}
                entry={{ to: 'RankingPrizeSettingPage', params: { title } }}
              />
            </Group>
          </Box>
        }
        renderItem={({ item, index }) => <RankingRow entry={item} place={index + 1} />}
      />
    </SafeView>
  );
});
