import { rowsOf } from 'kovan-component/list/PagedList';
import { PacketModel } from 'kovan-red-package/PacketModel';
import { rootStore } from 'kovan-state/rootStore';
import type { ParamsOf, RouteName } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { getApi } from 'kovan-util/api';
import { EQUIPMENT_COMMON_LIGHT, EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { urlConstants } from 'kovan-util/urls';
import { LightTimers, timerTypes } from '@/pages/equipment/lights/LightTimers';
import { MaterialOrder } from '@/pages/promotion/materials/MaterialOrder';
import { studentOf } from '@/stores/training/traineeService';

/** Returns the first row of a list, as the signed-in user gets it, or `undefined` if the list is empty. */
async function row(path: string, more: object = {}) {
  const { data } = await getApi<any>(path, {
    stadium_id: currentScope().venue,
    page: 1,
    page_size: 9,
    ...more,
  });
  return rowsOf(data?.items ?? data)[0];
}

/**
 * Returns a function that takes a screen's params from the first row of a list. It resolves to `undefined` if
 * the list is empty: there is no row then from which to open the screen.
 */
const from = (path: string, paramsOf: (row: any) => object | Promise<object>, more?: object) => async () => {
  const found = await row(path, more);
  return found && paramsOf(found);
};

const page = (name: string) => ({ title: '协议', url: urlConstants.AGREEMENT_PATH + name });
const period = { valid_time_start: '2026-05-01 00:00:00', valid_time_end: '2026-05-13 12:00:00' };
const orderListParams = { title: '订场收入', params: period };
const day = { income: { d: '2026-05-12', total_fee: 10_000, total_count: 2 } };
const month = {
  income: { month: '04', date: '2026-04-01', total_fee: 10_000, ai_robot_fee: 6_000, ai_stadium_fee: 4_000 },
};
const sampleVideo = { url: 'file:///cache/video.mp4', thumb: '', duration: 6 };
const noop = () => {};

const member = (paramsOf: (member: any) => object | Promise<object>) =>
  from('stadium-vip/list-info', paramsOf, { search_key: '13910010001' });
const card = (paramsOf: (card: any, member: any) => object) =>
  member(async (one) => {
    const firstCard = await row('stadium-balance/vip-card', { user_id: one.user_id });
    return firstCard && paramsOf(firstCard, one);
  });
/** A fixed institution: staff can open its screens even without the permission to list institutions. */
const institutionParams = () => ({ coach: { id: 801, institution_name: '启航青少年羽毛球' } });
const light = (type: number) =>
  from('stadium-equipment-sub/list', ({ equipment_sub: { id } }) => ({ id }), { type });

/** Like `from`, for a list of the club that was opened last. */
const inClub = (path: string, paramsOf: (row: any) => object) => async () => {
  const { id: club_id } = rootStore.club;
  return club_id ? from(path, paramsOf, { club_id })() : undefined;
};

const ifClubOpened =
  (params = {}) =>
  () =>
    rootStore.club.id ? params : undefined;

type OpeningParams<Name extends RouteName> = Partial<ParamsOf<Name>> | undefined;

/**
 * The params with which the app opens each screen; screens that aren't listed need none. A function resolves
 * to `undefined` if the signed-in user couldn't open the screen.
 */
export const screenParams: {
  [Name in RouteName]?: () => OpeningParams<Name> | Promise<OpeningParams<Name>>;
} = {
  Web: () => page('1.6/stadium_manage_rules.html'),
  WebWhite: () => page('1.6/stadium_manage_rules.html'),
  WebTranslucent: () => page('1.6/stadium_manage_rules.html'),
  WebEmptyHeader: () => ({ ...page('1.6/stadium_manage_rules.html'), onBack: true }),
  ServiceUnavailablePage: () => ({ data: { title: '系统维护', content: '今晚恢复' }, canBack: true }),

  // Orders
  BillDetail: from('bill/list', ({ id }) => ({ billId: id })),
  BalanceUsageDetail: () => ({ list: [{ card_code: '6001', total_cost: 5000, cost: 5000, status: 1 }] }),
  BillPure: () => ({ from_source: 'bill', targetRoute: 'BillPure' }),
  CustomBill: () => orderListParams,
  BillListForEarning: () => orderListParams,
  BillListForFinance: () => orderListParams,
  BillListForWaitingSettle: () => ({ title: '平台订单', params: { ...period, list_type: 'kovan_bill' } }),
  BillListForHistorySettle: () => ({ title: '场馆订单', params: { ...period, total: 0 } }),
  RechargeList: () => ({ params: { from_time: period.valid_time_start, to_time: period.valid_time_end } }),
  TodayIncomeWithDate: () => day,
  TodayManualBillWithDate: () => day,
  TodayPlayBillWithDate: () => day,
  TodayVipCardPayBillWithDate: () => day,
  CurrentMonthIncomeWithDate: () => month,
  CurrentMonthAddIncomeWithDate: () => month,
  CurrentMonthIncomeNewWidthDate: () => month,
  CurrenMonthReceivePage: () => ({ total_fee: 100, isEnd: true }),
  StadiumGroundBookingWholeManageAddPage: async () => ({ el: await row('stadium-block/list', { v: 2 }) }),
  Chat: from('bill/list', ({ id }) => ({
    chatParams: { orderId: String(id), enableInvite: false },
  })),

  // Members, cards and players
  BlockVipPick: () => ({ id: currentScope().venue, mobile: '13910010001', doBack: noop }),
  StadiumInfoSettingVipInfo: member((item) => ({ item, has_vip_card: 1 })),
  StadiumInfoSettingVipAdd: async () => ({ item: await row('stadium-vip/list-info') }),
  StadiumInfoSettingVipInfoRechargeList: member(({ user_id }) => ({ user_id, params: { user_id } })),
  StadiumInfoSettingVipCardInput: member((one) => ({ member: one })),
  StadiumInfoSettingVipAddTradeLog: card((vipCard, one) => ({ member: one, cardList: [vipCard] })),
  StadiumInfoSettingVipEditStadiumBalance: card((cardInfo, userInfo) => ({ cardInfo, userInfo })),
  StadiumInfoSettingVipCardEditDate: card((item, one) => ({ item, member: one })),
  StadiumInfoSettingVipCardDetail: card((item, one) => ({ item, member: one })),
  StadiumInfoSettingVipMultiAdd: () => ({
    memberList: [
      {
        id: 0,
        stadium_id: currentScope().venue,
        name: '欧阳小',
        vip_name: '欧阳小',
        description: '',
        mobile: '13910010099',
        user_type: 3,
        order_type: 0,
        has_vip_card: 0,
      },
    ],
  }),
  StadiumInfoSettingUserInfo: from('user/list-info', (item) => ({ item, title: '用户信息' })),

  // Money
  SettledAccountDetail: from('settlement-record/list', async ({ id, ...record }) => {
    const { data } = await getApi<object>('settlement-record/item-detail', { ...record, settle_id: id });
    return { record: { ...record, id, ...data }, venue: currentScope().venue, title: '2026.04' };
  }),
  InvoiceCreatePage: from('settlement-record/list', (record) => ({ settleMap: { [record.id]: record } })),
  InvoiceUploadPage: from('settlement-record/list', ({ id }) => ({ settleIds: [String(id)] })),
  CashOutPage: () => ({ isMerchant: true, title: '场馆账户返还' }),
  PlatformRechargePage: () => ({ btnText: '立即充值', rechargeParams: { remark: 'deposit' } }),

  // Clubs
  async ChatIndexPage() {
    const club = await row('club/list');
    if (!club) return undefined;
    rootStore.club.choose(club.id);
    await rootStore.club.clubInfoManagerControllerInstance.getClubDetail();
    const { session_id } = rootStore.club.info;
    return { chatParams: { sessionId: session_id } };
  },
  ClubEditPage: ifClubOpened(),
  ClubDetailPage: ifClubOpened(),
  ChatBoxMessagePage: ifClubOpened(),
  ActivityQueryPage: ifClubOpened(),
  ActivityDetailPage: inClub('activity/list', ({ id }) => ({ activityId: id })),
  ActivityCreatePage: ifClubOpened({ activityType: 1, title: '我要发起约球' }),
  LargeActivityEditPage: ifClubOpened(),
  LargeActivityHistoryPage: ifClubOpened(),
  LargeActivityHistoryDetailPage: inClub('club/activity-bulletin-history', ({ id }) => ({ activityId: id })),
  MemberManagerPage: ifClubOpened(),
  MemberInvitePage: ifClubOpened(),
  MemberRemindPage: ifClubOpened({ callback: noop }),
  PkRankingPage: ifClubOpened(),
  RankingPrizeSettingPage: ifClubOpened(),
  CreateRedPacketPage: from('bill/list', ({ id, stadium_id }) => ({ stadium_id, group_id: id })),
  SelectRedPacketReceiveUserPage: from('bill/list', ({ id, stadium_id }) => ({ stadium_id, group_id: id })),
  MyRedPacketPage: from('red-packet/record-list', (packet) => ({
    packetModel: Object.assign(new PacketModel(), packet),
  })),

  // Training and restringing
  StadiumTrainManageTemplatePickPage: from('train/list', (coach) => ({ coach })),
  StudentInner: institutionParams,
  StudentAdd: institutionParams,
  StudentEdit: from('trainee/list', (student) => ({ data: studentOf(student) })),
  GroupMemberEdit: from('trainee/list', ({ id, trainee_name, user_mobile }) => ({
    id,
    trainee_name,
    user_mobile,
  })),
  CourseEdit: from('course/list', ({ id }) => ({ id })),
  BindDetailPage: from('bill/list', ({ id, stadium_id }) => ({ billId: id, stadiumId: stadium_id }), {
    bill_type: 9,
    bill_stage: '21,22,23,24',
  }),
  WechatStadiumBindDetailPage: from('wire-bill/list', (data) => ({ data })),

  // Equipment and records
  AIGroundLightDetail: light(EQUIPMENT_OPEN_LAMP),
  AIRoadLightDetail: light(EQUIPMENT_COMMON_LIGHT),
  AILightDesc: light(EQUIPMENT_COMMON_LIGHT),
  AIRoadLightDetailSetting: from(
    'stadium-equipment-sub/list',
    ({ equipment_sub: { id } }) => ({ timers: new LightTimers(id, timerTypes.off) }),
    { type: EQUIPMENT_COMMON_LIGHT },
  ),
  ManageRecordList: () => ({ roleId: '1', jobType: '1', title: '保洁工作记录' }),
  ManageRecordDetail: from('stadium-manage-record/list', ({ id }) => ({ id })),
  ManageLocatePatrolDetail: from('stadium-manage-record/list', (item) => ({ item })),
  StadiumEntryAuthorizationAddPage: async () => ({ el: await row('stadium-auth-user/list') }),
  VideoPage: () => sampleVideo,
  VideoReplayPage: () => ({ ...sampleVideo, videoParams: {} }),
  ApplyVideoSignCheckPage: () => ({ video: sampleVideo }),
  VideoSignPage() {
    rootStore.videoSignModel.init(currentScope().venue, 1);
    return {};
  },

  // The venue, its staff and its printed materials
  UsersDetail: () => ({ id: 2 }),
  UsersEdit: from('users/list', ({ id }) => ({ account_id: id })),
  GroundSettingPage: () => ({ grounds: [{ id: 1, name: '1号片场' }], onSaveGrounds: async () => {} }),
  FeedbackDetail: from('work-order/list', (item) => ({ item })),
  PlayerSuggestionDetail: from('work-order/list-for-stadium', (item) => ({ item })),
  NoticeMessageList: () => ({ title: '系统消息', list_type: 1 }),
  NoticeMessageDetail: () => ({
    report: { code: 'report', stadium_id: currentScope().venue, date: '2026-05-12' },
  }),
  StadiumPublicityDetail: () => ({ item: { url: `${urlConstants.DATA}/qr.png` } }),
  async StadiumPublicityOrder() {
    const info = new MaterialOrder();
    await info.load();
    info.setCount(info.materials[0]!, 1);
    return { info };
  },
  StadiumPublicityRecordDetail: from('products/orders', (info) => ({ info })),
  PlayerImportIntroPage: () => ({ step: 0 }),
  PlayerImportIntroTemplatePage: () => ({ step: 0 }),
};
