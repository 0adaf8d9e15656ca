import { Box } from 'kovan-component/Box';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Tabs } from 'kovan-component/tabs/Tabs';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { today } from 'kovan-util/clock';
import { formatTime } from 'kovan-util/date';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { activityService } from '@/stores/club/activityService';
import { clubEvents } from '@/stores/club/events';
import type { ClubActivity } from '@/stores/club/types';
import { ActivityCard } from '../ActivityCard';
import { headingsOf, type RowHeading } from './list';

/**
 * The index of a tab is also the `activity_type` that is sent to load its activities. The first tab lists the
 * activities that the manager has created or joined.
 */
const tabs = [
  { label: '我的活动', perpage: 10, empty: '暂无我发起或参与的活动' },
  { label: '约球', perpage: 40, empty: '暂无约球活动' },
  { label: '挑战', perpage: 40, empty: '暂无挑战活动' },
];

const styles = createStyle({
  rows: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 24 },
  row: { marginBottom: 24, gap: 12 },
  time: { width: 84, paddingTop: 24 },
  day: { paddingTop: 8, paddingBottom: 16, paddingLeft: 8 },
  past: { paddingVertical: 24 },
});

/**
 * Returns a function that looks up the headings of a list. They are computed only once per list. Otherwise,
 * the heading above the past activities would move whenever another activity ends while the list is open.
 */
function useHeadings() {
  const cache = useMemo(() => new WeakMap<ClubActivity[], RowHeading[]>(), []);
  return (list: ClubActivity[]) => {
    if (!cache.has(list)) cache.set(list, headingsOf(list));
    return cache.get(list)!;
  };
}

/** All activities of the club, by day; those that are over come last. */
export default observer(function ActivityQueryPage() {
  const [index, setIndex] = useState(0);
  const list = useRef<PagedList<ClubActivity>>(null);
  const registerList = useReloadOn(clubEvents.activities);
  const getHeadings = useHeadings();
  // Reload when the next day begins, because the headings say which activities are today's.
  useEffect(() => reaction(today, () => list.current?.pull()), []);
  const { label, perpage, empty } = tabs[index]!;
  return (
    <SafeView>
      <Tabs
        spread
        tabs={tabs}
        index={index}
        onChange={(next) => (next === index ? list.current?.pull() : setIndex(next))}
      />
      <RefreshView<ClubActivity>
        flex
        getRef={(rows) => {
          list.current = rows;
          registerList(rows);
        }}
        queryKey={[rootStore.club.id, index]}
        perpage={perpage}
        empty={empty}
        api={(page) => activityService.getActivityList(index, page, perpage)}
        listStyle={styles.rows}
        renderItem={({ item, index: at, list }) => {
          const { isPast, day } = getHeadings(list)[at]!;
          return (
            <>
              {isPast && (
                <Text center size={26} color="text2Dark" style={styles.past}>
                  {`——— 以下为已结束的历史${label} ———`}
                </Text>
              )}
              {day ? (
                <Text bold role="heading" size={36} lineHeight={52} color="white" style={styles.day}>
                  {day}
                </Text>
              ) : null}
              <Box row style={styles.row}>
                <Text bold align="center" size={28} lineHeight={46} color="white" style={styles.time}>
                  {formatTime('HH:mm', item.starttime)}
                </Text>
                <Box flex>
                  <ActivityCard activity={item} />
                </Box>
              </Box>
            </>
          );
        }}
      />
    </SafeView>
  );
});
