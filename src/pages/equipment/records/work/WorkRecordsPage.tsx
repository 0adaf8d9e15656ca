import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { way } from 'kovan-state/routes';
import { observer } from 'mobx-react-lite';
import { WorkRecordList } from './WorkRecordList';
import { WorkRecordRow } from './WorkRecordRow';
import { jobs, ownJob } from './workRecords';

/** The records of one kind of work: the one that was opened, or that of the person's own role. */
export default observer(function WorkRecordsPage(screen: ScreenProps<'ManageRecordList'>) {
  const { roleId, jobType } = getParams(screen);
  return (
    <WorkRecordList
      job={jobType || ownJob()}
      perpage={6}
      empty={roleId ? '暂无工作记录' : { text: '您还没有工作记录', hint: '点击右上角添加工作记录' }}
      renderRow={(record) => (
        <WorkRecordRow
          record={record}
          text={`工作记录：${record.description || '无'}`}
          textLines={1}
          navigation={screen.navigation}
          {...way('ManageRecordDetail', { id: record.id, title: `${jobs[record.job_type] ?? ''}记录详情` })}
        />
      )}
    />
  );
});
