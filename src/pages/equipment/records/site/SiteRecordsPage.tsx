import type { ScreenProps } from 'kovan-state/navigator';
import { linkTo } from 'kovan-state/routes';
import { PersonRecordRow } from '../PersonRecordRow';
import { WorkRecordList } from '../work/WorkRecordList';
import { personOf, visitTime } from '../work/WorkRecordRow';

const jobTypeByRoute: Record<string, number> = {
  ManageLocateClean: 1,
  ManageLocatePatrol: 2,
  ManageLocateRepair: 3,
};

/**
 * Lists the records of one type of on-site work, depending on the route. Only patrols have a description and
 * a details page.
 */
export default function SiteRecordsPage({ navigation, route }: ScreenProps) {
  const isPatrol = route.name === 'ManageLocatePatrol';
  return (
    <WorkRecordList
      jobType={jobTypeByRoute[route.name!]}
      perpage={10}
      empty="暂无记录"
      renderRow={(item) => {
        const title = visitTime(item.manage_time, 'YYYY.MM.DD HH.mm.ss');
        const row = { ...personOf(item), time: title };
        if (!isPatrol) return <PersonRecordRow {...row} avatar={undefined} />;
        return (
          <PersonRecordRow
            {...row}
            text={item.description}
            textLines={2}
            navigation={navigation}
            {...linkTo('ManageLocatePatrolDetail', { title, item })}
          />
        );
      }}
    />
  );
}
