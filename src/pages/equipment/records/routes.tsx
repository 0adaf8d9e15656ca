import { headerPart, page } from '@/components/screen/page';
import type { ManageRecord } from './work/workRecords';

const Add = headerPart(() => import('./work/AddButton'));
const broadcast = { key: 'stadium-ai-broadcast' };
const open = { guard: true };

/** Routes of the equipment's log and broadcasts, and of the staff's work records. */
export const recordRoutes = {
  AISoundBroadcast: page(() => import('./broadcast/BroadcastPage'), 'AI语音广播', broadcast),
  AISoundBroadcastRecord: page(() => import('./broadcast/BroadcastRecordsPage'), '广播记录', broadcast),
  AIDeviceControlRecord: page(() => import('./log/LogPage'), '操作日志', { key: 'stadium-equip-logs' }),

  ManageRecordList: page<{ roleId: string; jobType: string }>(
    () => import('./work/WorkRecordsPage'),
    '工作记录',
    {
      ...open,
      address: ['jobType', 'roleId'],
      header: { right: <Add /> },
    },
  ),
  ManageRecordAdd: page<{ roleId?: string }>(() => import('./work/AddWorkRecordPage'), '添加工作记录', {
    ...open,
    label: '工作记录 - 添加',
    address: ['roleId'],
  }),
  ManageRecordDetail: page<{ id: number }>(() => import('./work/WorkRecordPage'), '记录详情', {
    ...open,
    label: '工作记录 - 记录详情',
    needs: 'id',
  }),

  ManageLocate: page(() => import('./site/SiteHomePage'), '现场管理', open),
  ManageLocateClean: page(() => import('./site/SiteRecordsPage'), '保洁记录', open),
  ManageLocatePatrol: page(() => import('./site/SiteRecordsPage'), '巡馆记录', open),
  ManageLocateRepair: page(() => import('./site/SiteRecordsPage'), '维护记录', open),
  ManageLocatePatrolDetail: page<{ item: ManageRecord }>(() => import('./site/PatrolPage'), '巡馆记录', {
    ...open,
    label: '巡馆记录 - 详情',
    step: true,
  }),
  ManageLocatePatrolAdd: page(() => import('./site/AddPatrolPage'), '添加巡馆记录', {
    ...open,
    label: '巡馆记录 - 新增',
  }),
};
