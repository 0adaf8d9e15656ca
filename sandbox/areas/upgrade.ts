import { need, type Routes } from '../types';
import { isAI, venueOf } from './venue';

/** Id, name, and the result with which the platform passes it. */
const steps = [
  [10, '投资合作协议', '0'],
  [11, '视频签约', '1'],
  [1, '方案与运营示例', '0'],
  [2, '升级与运营协议', '0'],
  [3, '上传协议', '2'],
  [4, '勘查准备', '0'],
  [5, '勘查时间', '0'],
  [6, '勘查结果', '2'],
  [7, '施工前准备', '0'],
  [8, '施工时间', '0'],
  [9, '验收与营业', '1'],
  [13, '视频验收', '1'],
] as const;

export const upgrade: Routes = {
  'GET project/items': (call) => {
    need(call.params, 'stadium_id');
    if (!isAI(call)) return { id: 0, step: -1, status: 0, items: [] };
    const venue = venueOf(call);
    const items = steps.map(([id, item_name, customer_operation]) => ({
      id,
      item_name,
      status: customer_operation === '0' ? '1' : '2',
      customer_operation,
      customer_content: null,
      user_content: null,
      user_confirm_time: venue.ai_online_time,
    }));
    return { id: 700 + venue.id, step: 3, status: 13, items };
  },
};
