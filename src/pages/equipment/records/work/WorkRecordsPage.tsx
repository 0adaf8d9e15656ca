import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { linkTo } from 'kovan-state/routes';
import { observer } from 'mobx-react-lite';
import { WorkRecordList } from './WorkRecordList';
import { WorkRecordRow } from './WorkRecordRow';
import { jobNames, userJobType } from './workRecords';

/** Lists the records of one type of work: `jobType` or, by default, the type for the user's role. */
export default observer(function WorkRecordsPage(screen: ScreenProps<'ManageRecordList'>) {
  const { roleId, jobType } = getParams(screen);
  return (
    <WorkRecordList
      jobType={jobType || userJobType()}
      perpage={6}
      empty={roleId ? '暂无工作记录' : { text: '您还没有工作记录', hint: '点击右上角添加工作记录' }}
      renderRow={(record) => (
        <WorkRecordRow
          record={record}
          text={`工作记录：${record.description || '无'}`}
          textLines={1}
          navigation={screen.navigation}
          {...linkTo('ManageRecordDetail', {
            id: record.id,
            title: `${jobNames[record.job_type] ?? ''}记录详情`,
          })}
        />
      )}
    />
  );
});
