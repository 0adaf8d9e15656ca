import type { ScreenProps } from 'kovan-state/navigator';
import { way } from 'kovan-state/routes';
import { PersonRecordRow } from '../PersonRecordRow';
import { WorkRecordList } from '../work/WorkRecordList';
import { personOf, visitTime } from '../work/WorkRecordRow';

const jobsOfRoutes: Record<string, number> = {
  ManageLocateClean: 1,
  ManageLocatePatrol: 2,
  ManageLocateRepair: 3,
};

/** What was done on site, of the kind that the route names. Only a patrol has something to tell. */
export default function SiteRecordsPage({ navigation, route }: ScreenProps) {
  const isPatrol = route.name === 'ManageLocatePatrol';
  return (
    <WorkRecordList
      job={jobsOfRoutes[route.name!]}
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
            {...way('ManageLocatePatrolDetail', { title, item })}
          />
        );
      }}
    />
  );
}
