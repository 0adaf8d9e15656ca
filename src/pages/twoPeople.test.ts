import { rowsOf } from 'kovan-component/list/PagedList';
import { catchUp } from 'kovan-state/catchUp';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { quietly } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { readUser } from '@/stores/accounts/profile';
import type { UserRecord } from '@/stores/accounts/types';
import { ApplyController } from '@/stores/apply/applyController';
import type { EnterManageInfo } from '@/stores/apply/applyService';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { type BlockBookingRecord, blockService } from '@/stores/booking/blockService';
import { textsOf } from '@/stores/club/clubInfoManagerController';
import { authUserService } from '@/stores/equipment/authUserService';
import { memberService } from '@/stores/members/memberService';
import { StadiumVipSettingStore } from '@/stores/members/stadiumVipSetting';
import { VipCardRule } from '@/stores/members/VipCardRule';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { staffService } from '@/stores/staff/staffService';
import { courseService } from '@/stores/training/courseService';
import { traineeService } from '@/stores/training/traineeService';
import type { PriceItem } from '@/stores/venue/business/types';
import { papersService } from '@/stores/venue/papersService';
import { memberCards } from '../../sandbox/data/members';
import { settled, signedIn, useSandbox } from '../../sandbox/testing';
import { saveProfile } from './accounts/settings/saveProfile';
import { BlockEditor } from './booking/block/BlockEditor';
import { BlockSaving } from './booking/block/BlockSaving';
import { formOf } from './booking/block/form';
import { OpenTimes } from './equipment/doors/OpenTimes';
import { PersonForm } from './equipment/entry/PersonForm';
import { LightTimers, timerTypes } from './equipment/lights/LightTimers';
import { TimerDraft } from './equipment/lights/TimerDraft';
import { CardRights } from './members/cards/CardRights';
import { PhotoForm } from './members/import/PhotoForm';
import { MemberForm } from './members/member/MemberForm';
import { readTypes, ServiceSettings } from './restringing/ServiceSettings';
import { StaffForm } from './staff/StaffForm';
import { CourseForm } from './training/courses/CourseForm';
import { GroupMemberForm } from './training/members/GroupMemberForm';
import { readVenue } from './venue/manage/changeVenue';
import { managerCard, saveManagerCard } from './venue/manage/saveManagerCard';
import { announcement, publishText, trainingNotice } from './venue/manage/venueTexts';
import { Description } from './venue/papers/Description';
import { Photos } from './venue/papers/Photos';

const sandbox = useSandbox();
assembleStores();
const confirm = jest.spyOn(rootStore.alert, 'confirm');

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  confirm.mockReset().mockResolvedValue(true);
});

interface Case<Form, Row> {
  read: () => Promise<Row>;
  form: (row: Row) => Form | Promise<Form>;
  his: (form: Form) => unknown;
  mine: (form: Form) => unknown;
  save: (form: Form) => Promise<unknown>;
  /** What the servers have when both have saved. */
  both: object;
  /** Puts back or corrects what he has typed. */
  right: (form: Form, row: Row) => unknown;
  /** What the servers have then; without it, the record as it was. */
  righted?: object;
}

/** What becomes of a POST: it reaches the servers or not, and nobody hears of it. */
const breakLine = (arrives: boolean) =>
  setTransport(async (input, init) => {
    const { method } = new Request(input, init);
    if (method === 'GET' || arrives) {
      const answer = await sandbox().fetch(input, init);
      if (method === 'GET') return answer;
    }
    throw new TypeError('offline');
  });

/** Both have opened the record before either saves. */
async function saveBoth<Form, Row>({ read, form, his, mine, save }: Omit<Case<Form, Row>, 'both' | 'right'>) {
  const [one, other] = [await form(await read()), await form(await read())];
  his(one);
  await save(one);
  mine(other);
  await save(other);
}

/** Answers how a case is played, so that each has types of its own. */
const played = <Form, Row>(given: Case<Form, Row>) => ({
  async byTwo() {
    await saveBoth(given);
    expect(await given.read()).toMatchObject(given.both);
  },
  async overLost(arrives: boolean) {
    const { read, form, his, save, right, righted } = given;
    const before = structuredClone(toJS(await read()));
    const own = await form(await read());
    his(own);
    breakLine(arrives);
    await quietly(save(own));
    setTransport(sandbox().fetch);
    await settled();
    right(own, before);
    await save(own);
    expect(await read()).toMatchObject(righted ?? before!);
  },
});

const person = async () => (await authUserService.getPersons(101, 1)).data!.find(({ id }) => id === 4)!;
const account = async () => (await staffService.getUser({ id: 703, stadium_id: 101 })).data!;
const profile = async () => {
  await readUser();
  return rootStore.user.toJson<UserRecord>(rootStore.user.info);
};
const timers = new LightTimers(10_120, timerTypes.lights);
const timer = async () => {
  await rootStore.equipmentSub.fetchList(EQUIPMENT_OPEN_LAMP);
  await timers.fetchList();
  return timers.timers![0]!;
};
/** Nobody reviews what a WeChat venue says of itself, and it may do so again. */
const wechatVenue = () => {
  sandbox().world.venue(101)!.is_wechat_stadium = 1;
  return readVenue();
};
const photos = async () => {
  await wechatVenue();
  return (await papersService.getPhotoCheck(101)).data!;
};

const block = async () => (await blockService.getBlocks({ stadium_id: 101 })).data.data[1];
const course = async () => (await courseService.getCourse({ stadium_id: 101, id: 901 })).data!;
const groupMember = async () => rowsOf((await traineeService.getMemberList(101, undefined, 1)).data)[1];
const club = async () => {
  rootStore.club.choose(9101);
  await rootStore.club.clubInfoManagerControllerInstance.getClubDetail();
  return rootStore.club.info;
};

function blockForm(row: BlockBookingRecord) {
  const editor = new BlockEditor(row);
  const saving = new BlockSaving(editor, () => editor.close());
  editor.open();
  saving.open();
  return { editor, saving };
}

const member = async () => (await memberService.getMember({ id: 14001 })).data!;

const { stadiumVipSetting: cards } = rootStore;
const kind = async () => {
  await cards.fetchCards();
  return cards.rechargeRules!.find(({ card_name }) => card_name.endsWith('体验卡'))!;
};

/** Each has the settings page open. */
async function cardSetting() {
  const store = new StadiumVipSettingStore();
  store.setStore(rootStore);
  await store.fetchInfo();
  return store;
}

async function application() {
  sandbox().world.venue(101)!.apply_status = 3;
  return (await new ApplyController().getStadiumInfo({ stadium_id: 101 }))!;
}

async function business() {
  await wechatVenue();
  return application();
}

function businessForm(row: EnterManageInfo) {
  const phone = new ApplyController();
  phone.setStore(rootStore);
  phone.loadData(row);
  return phone;
}

/** The prices of that venue. */
const others = Array.from({ length: 7 }, () => ({}));

const saveBusiness = (phone: ApplyController) =>
  phone.sendChange('business', {
    before: () => phone.catchUp(BUSINESS_INFO_PAGE),
    send: () => phone.postAddStadiumBusiness('stadium', 0),
  });

const addPrice =
  (fields: Partial<PriceItem>) =>
  ({ businessInfoModel: model }: ApplyController) => {
    model.pushPriceItem();
    const [first] = model.data.stadium_prices;
    model.changePriceItem(model.data.stadium_prices.at(-1)!, { ...toJS(first), id: 0, ...fields });
  };

const cases = [
  [
    'the contact person of an application, and its prices',
    played({
      read: application,
      form: businessForm,
      his: ({ stadiumInfoModel }) => stadiumInfoModel.setAttr('guard')('吴一'),
      mine: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices[0]!, { price: 60 }),
      save: (phone) => phone.savePages(),
      both: {
        stadium: { guard: '吴一' },
        business: {
          stadium_prices: expect.arrayContaining([expect.objectContaining({ id: 801, price: 6000 })]),
        },
      },
      right: ({ stadiumInfoModel }, { stadium }) => stadiumInfoModel.setAttr('guard')(stadium!.guard),
    }),
  ],
  [
    'a price that players pay, and the days of another',
    played({
      read: business,
      form: businessForm,
      his: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices[0]!, { price: 600 }),
      mine: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices[1]!, { weeks: [1] }),
      save: saveBusiness,
      both: { business: { stadium_prices: [{ price: 60_000 }, { weeks: [1] }, ...others.slice(2)] } },
      right: ({ businessInfoModel: model }, { business }) =>
        model.changePriceItem(model.data.stadium_prices[0]!, {
          price: Number(toYuanWithFen(business!.stadium_prices[0]!.price)),
        }),
    }),
  ],
  [
    'a new price that players pay, and another one',
    played({
      read: business,
      form: businessForm,
      his: addPrice({ weeks: [2], price: 600 }),
      mine: addPrice({ weeks: [3], price: 70 }),
      save: saveBusiness,
      both: {
        business: {
          stadium_prices: [...others, { weeks: [2], price: 60_000 }, { weeks: [3], price: 7000 }],
        },
      },
      right: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices.at(-1)!, { price: 60 }),
      righted: { business: { stadium_prices: [...others, { weeks: [2], price: 6000 }] } },
    }),
  ],
  [
    'when and where a block is, and its remark',
    played({
      read: block,
      form: blockForm,
      his: ({ editor }) => editor.setPeriod({ grounds: [10109], hour_end: '09:00' }),
      mine: ({ editor }) => editor.setAttr('remark')('自带球'),
      save: ({ saving }) => saving.save(),
      both: { block_ground_list: [10109], clock_desc: '06:00-09:00', remark: '自带球' },
      right: ({ editor }, row) => editor.setPeriod(formOf(row)),
    }),
  ],
  [
    'a student of a course, another one, and what it is called',
    played({
      read: course,
      form: (row) => new CourseForm(901, row),
      his: (form) => form.chooseStudent(8120),
      mine(form) {
        form.chooseStudent(8121);
        form.setAttr('course_name')('周五班');
      },
      save: (form) => form.save(),
      both: { students: expect.arrayContaining([8120, 8121]), course_name: '周五班' },
      right(form) {
        form.chooseStudent(8120);
        form.chooseStudent(8122);
      },
      righted: { students: expect.not.arrayContaining([8120]) },
    }),
  ],
  [
    "a group member's name, and the number",
    played({
      read: groupMember,
      form: (row) => new GroupMemberForm(row),
      his: (form) => form.setAttr('name')('周老师'),
      mine: (form) => form.setAttr('mobile')('139 1001 0019'),
      save: (form) => form.save(),
      both: { trainee_name: '周老师', user_mobile: '13910010019' },
      right: (form, { trainee_name }) => form.setAttr('name')(trainee_name),
    }),
  ],
  [
    'what a club is called, and what it is about',
    played({
      read: club,
      form: (row) => new RecordForm(textsOf(row)),
      his: (form) => form.setAttr('name')('晨练队'),
      mine: (form) => form.setAttr('desc')('周五晚'),
      save: (form) => rootStore.club.clubInfoManagerControllerInstance.postEditClub(form),
      both: { club_name: '晨练队', club_description: '周五晚' },
      right: (form, { club_name }) => form.setAttr('name')(club_name!),
    }),
  ],
  [
    'a new text about the training, and the old one that is published once more',
    played({
      read: readVenue,
      form: () => new RecordForm({ text: trainingNotice.read() }),
      his: (form) => form.setAttr('text')('寒假班开始报名'),
      mine: () => {},
      save: (form) => publishText(trainingNotice, form),
      right: (form) => form.setAttr('text')('暑假班开始报名'),
      righted: { detail: expect.objectContaining({ train_description: '暑假班开始报名' }) },
      both: { detail: expect.objectContaining({ train_description: '寒假班开始报名' }) },
    }),
  ],
  [
    'the price of a restringing, what it is called, and how long it takes',
    played({
      read: async () => (await readTypes(101)).data,
      form: (types) => new ServiceSettings(types),
      his(settings) {
        Object.assign(settings, { draft: { amount: '99' } });
        settings.data.days = 7;
      },
      mine: (settings) => Object.assign(settings, { draft: { name: '新线' } }),
      async save(settings) {
        const [type] = settings.types;
        const { draft } = settings as typeof settings & { draft: object };
        await settings.saveType({ name: type.name, amount: toYuanWithFen(type.cost), ...draft }, type);
        await settings.complete();
      },
      both: [{ name: '新线', cost: 9900, days: 7 }, { days: 7 }, { days: 7 }],
      right(settings, [type]) {
        Object.assign(settings, { draft: { amount: toYuanWithFen(type!.cost) } });
        settings.data.days = type!.days;
      },
    }),
  ],
  [
    'the end of an authorisation, and its remark',
    played({
      read: person,
      form: (row) => new PersonForm(row),
      his: (form) => form.setAttr('effect_time_end')('2020-01-01'),
      mine: (form) => form.setAttr('remark')('周五晚'),
      save: (form) => form.save(),
      both: { effect_time_end: '2020-01-01 00:00:00', remark: '周五晚' },
      right: (form) => form.setAttr('effect_time_end')(form.known.effect_time_end),
    }),
  ],
  [
    'a right of a member of staff, and his remark',
    played({
      read: account,
      form: (row) => new StaffForm(row),
      his: (form) => form.toggle(11),
      mine: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { description: '周五晚', perms: expect.not.objectContaining({ perm_11: '1' }) },
      right: (form) => form.toggle(11),
    }),
  ],
  [
    'the size of the venue, and its floor',
    played({
      read: wechatVenue,
      form: Description.open,
      his: (form) => form.setAttr('stadium_size')('2000'),
      mine: (form) => form.setAttr('stadium_floor_desc')('3楼'),
      save: (form) => form.save(),
      both: { detail: expect.objectContaining({ stadium_size: 2000, stadium_floor_desc: '3楼' }) },
      right: (form) => form.setAttr('stadium_size')('1500'),
      righted: { detail: expect.objectContaining({ stadium_size: 1500 }) },
    }),
  ],
  [
    'two photos of the venue',
    played({
      read: photos,
      form: (check) => new Photos(check),
      his: (form) => form.addMedia('/his.jpg'),
      mine: (form) => form.addMedia('/mine.jpg'),
      save: (form) => form.submit(),
      both: { media_url: expect.arrayContaining(['/his.jpg', '/mine.jpg']) },
      right(form, { media_url }) {
        form.removeMedia(media_url!.length);
        form.addMedia('/right.jpg');
      },
      righted: { media_url: expect.not.arrayContaining(['/his.jpg']) },
    }),
  ],
  [
    'the picture and the name on the manager’s card',
    played({
      read: readVenue,
      form: () => new RecordForm(managerCard()),
      his: (form) => form.setAttr('manager_avatar')('/his.jpg'),
      mine: (form) => form.setAttr('manager_name')('老王'),
      save: (form) => saveManagerCard('card', form, {}),
      both: { manager_avatar: '/his.jpg', manager_name: '老王' },
      right: (form) => form.setAttr('manager_avatar')('/right.jpg'),
      righted: { manager_avatar: '/right.jpg' },
    }),
  ],
  [
    'an announcement that the other has only read',
    played({
      read: readVenue,
      form: () => new RecordForm({ text: announcement.read() }),
      his: (form) => form.setAttr('text')('周五停电'),
      mine: () => {},
      save: (form) => publishText(announcement, form),
      right: (form) => form.setAttr('text')('周六停电'),
      righted: { description: '周六停电' },
      both: { description: '周五停电' },
    }),
  ],
  [
    'the sex and the birthday in a profile',
    played({
      read: profile,
      form: (record) => new RecordForm(record),
      his: (form) => form.setAttr('sex')(2),
      mine: (form) => form.setAttr('birth_day')('1990-09-02'),
      save: saveProfile,
      both: { sex: 2, birth_day: '1990-09-02' },
      right: (form, { sex }) => form.setAttr('sex')(sex),
    }),
  ],
  [
    'the days of a light’s timer, and its beginning',
    played({
      read: timer,
      form: (row) => new TimerDraft(row),
      his: (form) => Object.assign(form, { weeks: [2] }),
      mine: (form) => Object.assign(form, { start_time: { hour: 0, minute: 5 } }),
      save: (form) => timers.submit(form),
      both: { week_days: 4, open_time_clock: 0, open_time_min: 5 },
      right: (form) => Object.assign(form, { weeks: [3] }),
      righted: { week_days: 8 },
    }),
  ],
  [
    'the days on which the gate stands open, and from when',
    played({
      read: () => rootStore.video.getDoorOpenSetting(),
      form: OpenTimes.open,
      his: (form) => form.chooseDays([2]),
      mine: (form) => form.setAttr('start')('09:30'),
      save: (form) => form.save(),
      both: { start_hour: '09:30', period: '2' },
      right: (form) => form.chooseDays([3]),
      righted: { period: '3' },
    }),
  ],
  [
    "a member's name, and the remark",
    played({
      read: member,
      form: (row) => new MemberForm(row),
      his: (form) => form.setAttr('vip_name')('周老师'),
      mine: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { name: '周老师', description: '周五晚' },
      right: (form, { name }) => form.setAttr('vip_name')(name!),
    }),
  ],
  [
    'two photographs of the list of members',
    played({
      read: async () => (await memberService.getPhotos(101)).data!.data!,
      form: PhotoForm.open,
      his: (form) => form.setAttr('paths')([...form.data.paths, '/his.jpg']),
      mine: (form) => form.setAttr('paths')([...form.data.paths, '/mine.jpg']),
      save: (form) => form.save(),
      both: [{ picurl: '/his.jpg,/mine.jpg' }],
      right: (form) => form.setAttr('paths')(['/right.jpg']),
      righted: [{ picurl: '/right.jpg' }],
    }),
  ],
  [
    'what a member has on a card, and its remark',
    played({
      read: async () => structuredClone(memberCards(sandbox().world).find(({ id }) => id === 6001)!),
      form: (card) => new CardRights(card as MemberCard, { id: 1, user_id: card.user_id }),
      his: (form) => form.setAttr('balance')('8800'),
      mine: (form) => form.setAttr('remark')('老客户'),
      save: (form) => form.save(),
      both: { balance: 880_000, remark: '老客户' },
      right: (form) => form.setAttr('balance')('880'),
      righted: { balance: 88_000, remark: '' },
    }),
  ],
  [
    'the price of a card on sale, and its name',
    played({
      read: kind,
      form: (row) => new VipCardRule(row),
      his: (form) => form.edit({ sale_price: '120' }),
      mine: (form) => form.edit({ card_name: '新体验卡' }),
      save: (form) => cards.postEditVipCard(form),
      both: { sale_price: 12000, card_name: '新体验卡', status: 'on' },
      right: (form) => form.edit({ sale_price: form.known.sale_price }),
    }),
  ],
  [
    'the prices of one kind of card, where he has deleted another, and of a new one',
    played({
      read: async () => (await cardSetting()).data,
      form: cardSetting,
      his: (store) => {
        store.data.recharge_rules.splice(0, 1);
        store.editRule(0, { sale_price: '120' });
      },
      mine: (store) => {
        store.editRule(1, { valid_month: 3 });
        store.editRule(3, { sale_price: '2100' });
        store.addRechargeRule();
        store.editRule(6, { face_value: '20', sale_price: '19.9', valid_month: 0 });
      },
      save: (store) => store.submit(),
      both: {
        recharge_rules: [
          { card_name: '体验卡', sale_price: '120', valid_month: 3, valid_sn: 1 },
          { card_name: '八折卡' },
          { card_name: '金卡', sale_price: '2100', valid_sn: 3 },
          { card_name: '白天月卡' },
          { card_name: '优惠卡' },
          { face_value: '20', sale_price: '19.90' },
        ],
      },
      right: (store) => store.editRule(0, { sale_price: '110' }),
      righted: {
        recharge_rules: expect.not.arrayContaining([expect.objectContaining({ sale_price: '120' })]),
      },
    }),
  ],
] as const;

const isAsked = expect.objectContaining({ cancelText: expect.stringMatching(/^(保留现有|返回)$/) });

test.each(cases)('%s: neither is lost, and nobody is asked', async (_, { byTwo }) => {
  await byTwo();
  expect(confirm).not.toHaveBeenCalledWith(isAsked);
});

describe.each([
  ['has arrived', true],
  ['never arrived', false],
])('after a save without an answer that %s, what shows at the next tap is saved', (_, arrives) =>
  test.each(cases)('%s', async (_, { overLost }) => {
    await overLost(arrives);
    expect(confirm).not.toHaveBeenCalledWith(isAsked);
  }),
);

test.each([
  ['mine', true, '周教练（女）'],
  ['what stands', false, '周老师'],
])(
  'where both have changed the same thing, the manager reads it and takes %s',
  async (_, isMine, username) => {
    const [one, other] = [new PersonForm(await person()), new PersonForm(await person())];
    one.setAttr('username')('周老师');
    await one.save();
    confirm.mockImplementation(async ({ contentText, cancelCallback } = {}) => {
      expect(contentText).toBe('现在是\n姓名：周老师');
      if (!isMine) cancelCallback?.();
      return isMine;
    });
    other.setAttr('username')('周教练（女）');
    other.setAttr('remark')('周五晚');
    await other.save();
    expect(await person()).toMatchObject({ username, remark: '周五晚' });
  },
);

const clashing =
  <Form, Row>(given: Omit<Case<Form, Row>, 'both' | 'right'>) =>
  () =>
    saveBoth(given);

test.each([
  [
    'the days on which the gate stands open',
    clashing({
      read: () => rootStore.video.getDoorOpenSetting(),
      form: OpenTimes.open,
      his: (form) => form.chooseDays([3]),
      mine: (form) => form.chooseDays([4, 1]),
      save: (form) => form.save(),
    }),
    '循环周期：周三',
  ],
  [
    'the days of a light’s timer',
    clashing({
      read: timer,
      form: (row) => new TimerDraft(row),
      his: (form) => Object.assign(form, { weeks: [3] }),
      mine: (form) => Object.assign(form, { weeks: [4, 1] }),
      save: (form) => timers.submit(form),
    }),
    '每周重复：周三',
  ],
  [
    'a new price for the same courts and hours',
    clashing({
      read: business,
      form: businessForm,
      his: addPrice({ weeks: [2], price: 600 }),
      mine: addPrice({ weeks: [2], price: 60 }),
      save: saveBusiness,
    }),
    '营业时间与价格：\n星期二 08:00-10:00 600元/人',
  ],
])('%s is one thing: where both have chosen, the manager is asked', async (_, clash, line) => {
  await clash();
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: `现在是\n${line}` }));
});

test('a remark sends back neither a former number of a member of staff nor his rights, and asks about those by now', async () => {
  const form = new StaffForm(await account());
  const { world } = sandbox();
  world.users.find(({ id }) => id === 3)!.mobile = '13977777777';
  for (const { staff } of world.venues) for (const seat of staff) if (seat.user === 3) seat.permissions = '';
  form.setAttr('description')('周五晚');
  await form.save();
  expect(confirm).toHaveBeenLastCalledWith(
    expect.objectContaining({ title: '还未选择权限，确定要保存吗？' }),
  );
  expect(sandbox().sent('users/edit')).toMatchObject([{ params: { mobile: '13977777777' } }]);
});

test.each([
  ['goes back', false, [35, 48]],
  ['saves the rest', true, [35]],
])('who has changed a row that somebody has deleted is told, and %s', async (_, goesOn, prices) => {
  const rows = [30, 40].map((price, at) => ({ id: at + 1, price }));
  const form = { known: { rows }, data: { rows: rows.map((row, at) => ({ ...row, price: [35, 48][at]! })) } };
  confirm.mockResolvedValue(goesOn);
  expect(await catchUp(form, { rows: rows.slice(0, 1) }, { rows: '价格' })).toBe(goesOn);
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ title: '您改过的一项刚刚被删除' }));
  expect(form.data.rows.map(({ price }) => price)).toEqual(prices);
});

test('what somebody has deleted is told, and stays deleted', async () => {
  const form = new PersonForm(await person());
  await authUserService.postDelete(4);
  form.setAttr('remark')('周五晚');
  await expect(form.save()).rejects.toMatchObject({ message: '该记录已被删除' });
  expect(sandbox().sent('stadium-auth-user/update')).toEqual([]);
});
