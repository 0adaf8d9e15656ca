import { rootStore } from 'kovan-state/rootStore';
import type { HomeStadiumManagerStore } from '@/stores/home/homeStadiumManager';
import type { TileFigure } from '../FigureTile';

interface TileText {
  title: string;
  note: string;
  statisticsKey: Parameters<HomeStadiumManagerStore['getFigure']>[0];
  /** Label, field and unit of each statistic. A statistic without a unit is an amount of money in fen. */
  figures: [label: string, field: string, unit?: string][];
}

/**
 * Texts and statistics of the tiles on the home screen's management tab and on `ModulesPage`, its counterpart
 * for venues without robots.
 */
const tiles = {
  orders: {
    title: '订单管理',
    note: '查询、筛选、汇总',
    statisticsKey: 'groundBill',
    figures: [
      ['今日合计', 'today_count', '单'],
      ['今日取消', 'today_cancel', '单'],
      ['本月累计', 'month_count', '单'],
      ['本月取消', 'month_cancel', '单'],
    ],
  },
  blocks: {
    title: '团建包场',
    note: '培训机构、团体客户订场',
    statisticsKey: 'stadiumBlock',
    figures: [['包场', 'total', '个']],
  },
  training: {
    title: '培训管理',
    note: '学员管理、线上招生发布',
    statisticsKey: 'stadiumTrain',
    figures: [
      ['培训机构', 'total', '个'],
      ['学员总数', 'trainee', '人'],
      ['已发布招生', 'publish', '条'],
    ],
  },
  restringing: {
    title: '绑线管理',
    note: '绑线服务 绑线柜管理',
    statisticsKey: 'stadiumSale',
    figures: [
      ['本月累计', 'month_count', '单'],
      ['今日合计', 'today_count', '单'],
    ],
  },
  members: {
    title: '会员管理',
    note: '会员信息、消费记录及习惯',
    statisticsKey: 'stadiumVip',
    figures: [
      ['会员总数', 'total', '人'],
      ['本月会员卡消费', 'money'],
    ],
  },
  players: {
    title: '球友管理',
    note: '球友信息、消费记录及习惯',
    statisticsKey: 'stadiumUser',
    figures: [
      ['球友总数', 'total', '人'],
      ['本月新增', 'month_new', '人'],
    ],
  },
  clubs: {
    title: '俱乐部管理',
    note: '成员信息、俱乐部活动',
    statisticsKey: 'stadiumClub',
    figures: [
      ['俱乐部数量', 'total', '个'],
      ['成员合计', 'total_members', '人'],
    ],
  },
  ranking: {
    title: '场馆城市排名',
    note: '刷新提升场馆排名',
    statisticsKey: 'stadium',
    figures: [['今日访问', 'today_access', '人次']],
  },
  staff: {
    title: '子账号管理',
    note: '新增子账号、权限配置',
    statisticsKey: 'stadiumMember',
    figures: [['子账号', 'total', '个']],
  },
} satisfies Record<string, TileText>;

export type TileName = keyof typeof tiles;

/** Returns the props of a tool's `FigureTile`. Call it inside an `observer`. */
export function tilePropsOf(name: TileName) {
  const { statisticsKey, figures, ...texts }: TileText = tiles[name];
  const { getFigure, groundBill } = rootStore.homeStadiumManager;
  const record = getFigure(statisticsKey) as Record<string, number> | undefined;
  return {
    ...texts,
    ...(name === 'orders' && { height: 500, hasNews: Boolean(groundBill.has_new) }),
    figures: figures.map(([label, field, unit]): TileFigure => {
      const value = record && (record[field] || 0);
      return unit ? { label, value, unit } : { label, fen: value };
    }),
  };
}
