export interface FacilityTag {
  id: number;
  name: string;
  type_id: number;
  use_count: number;
  created_time: string;
  updated_time: string;
}

type Times = [created: string, updated: string];

const first: Times = ['2018-10-09 16:19:50', '2018-10-09 16:19:55'];
const second: Times = ['2019-01-19 16:35:55', '2019-01-19 16:35:55'];
const third: Times = ['2019-01-28 17:33:34', '2019-01-28 17:33:34'];

const tag = (id: number, name: string, [created_time, updated_time]: Times = first): FacilityTag => ({
  id,
  name,
  type_id: 0,
  use_count: 0,
  created_time,
  updated_time,
});

/** Shown until the server's tags arrive. */
export const builtInTags: FacilityTag[] = [
  tag(1, '停车场'),
  tag(2, '地铁'),
  tag(3, '公交'),
  tag(4, '木地板'),
  tag(5, '塑胶地板'),
  tag(6, '更衣/洗浴'),
  tag(7, '储物柜'),
  tag(8, '吊灯'),
  tag(9, '侧灯'),
  tag(10, '休息室'),
  tag(11, '直饮水'),
  tag(12, 'WIFI'),
  tag(13, '空调'),
  tag(14, '器材租赁'),
  tag(15, '周边卖场'),
  tag(16, '教练'),
  tag(18, '拉线'),
  tag(19, 'AI', second),
  tag(20, '24h', second),
  tag(73, '无人值守', third),
];
