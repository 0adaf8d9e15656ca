import { rowsOf } from 'kovan-component/list/PagedList';
import { catchUp } from 'kovan-state/catchUp';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { reloadUserOrThrow } from '@/stores/accounts/profile';
import type { UserRecord } from '@/stores/accounts/types';
import { ApplyController } from '@/stores/apply/applyController';
import type { EnterManageInfo } from '@/stores/apply/applyService';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { type BlockBookingRecord, blockService } from '@/stores/booking/blockService';
import { clubTextsOf } from '@/stores/club/clubInfoManagerController';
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
import { settled, signInAs, useSandbox } from '../../sandbox/testing';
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
import { managerProfile, saveManagerProfile } from './venue/manage/saveManagerProfile';
import { reloadVenue } from './venue/manage/saveVenue';
import { announcement, publishText, trainingNotice } from './venue/manage/venueTexts';
import { Description } from './venue/papers/Description';
import { Photos } from './venue/papers/Photos';

const sandbox = useSandbox();
assembleStores();
const confirm = jest.spyOn(rootStore.alert, 'confirm');

beforeEach(() => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  confirm.mockReset().mockResolvedValue(true);
});

interface Case<Form, Row> {
  read: () => Promise<Row>;
  form: (row: Row) => Form | Promise<Form>;
  firstEdit: (form: Form) => unknown;
  secondEdit: (form: Form) => unknown;
  save: (form: Form) => Promise<unknown>;
  /** The record on the servers after both have saved. */
  both: object;
  /** Undoes or corrects the edit that `firstEdit` has made. */
  right: (form: Form, row: Row) => unknown;
  /** The record on the servers once the edit of `right` is saved. Defaults to the original record. */
  corrected?: object;
}

/** Makes every POST request fail. With `arrives`, the servers still receive it. */
const breakConnection = (arrives: boolean) =>
  setTransport(async (input, init) => {
    const { method } = new Request(input, init);
    if (method === 'GET' || arrives) {
      const response = await sandbox().fetch(input, init);
      if (method === 'GET') return response;
    }
    throw new TypeError('offline');
  });

/** Opens the record in two forms, then edits and saves one after the other. */
async function saveBoth<Form, Row>({
  read,
  form,
  firstEdit,
  secondEdit,
  save,
}: Omit<Case<Form, Row>, 'both' | 'right'>) {
  const [one, other] = [await form(await read()), await form(await read())];
  firstEdit(one);
  await save(one);
  secondEdit(other);
  await save(other);
}

/**
 * Returns the two scenarios of a case: two people change the record, or the response to a save is lost. This
 * is a function so that each case has its own types.
 */
const scenariosOf = <Form, Row>(testCase: Case<Form, Row>) => ({
  async saveByTwoPeople() {
    await saveBoth(testCase);
    expect(await testCase.read()).toMatchObject(testCase.both);
  },
  async saveAfterLostResponse(arrives: boolean) {
    const { read, form, firstEdit, save, right, corrected } = testCase;
    const before = structuredClone(toJS(await read()));
    const editedForm = await form(await read());
    firstEdit(editedForm);
    breakConnection(arrives);
    await ignoreFailure(save(editedForm));
    setTransport(sandbox().fetch);
    await settled();
    right(editedForm, before);
    await save(editedForm);
    expect(await read()).toMatchObject(corrected ?? before!);
  },
});

const person = async () => (await authUserService.getPersons(101, 1)).data!.find(({ id }) => id === 4)!;
const account = async () => (await staffService.getUser({ id: 703, stadium_id: 101 })).data!;
const profile = async () => {
  await reloadUserOrThrow();
  return rootStore.user.toJson<UserRecord>(rootStore.user.info);
};
const timers = new LightTimers(10_120, timerTypes.lights);
const timer = async () => {
  await rootStore.equipmentSub.fetchList(EQUIPMENT_OPEN_LAMP);
  await timers.fetchList();
  return timers.rows![0]!;
};
/** Makes the venue a WeChat venue, whose description isn't reviewed and can be changed at any time. */
const wechatVenue = () => {
  sandbox().world.venue(101)!.is_wechat_stadium = 1;
  return reloadVenue();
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

/** Loads the card settings into a store of its own, as on another manager's phone. */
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

/** Matches the venue's seven existing prices. */
const existingPrices = Array.from({ length: 7 }, () => ({}));

const saveBusiness = (phone: ApplyController) =>
  phone.sendChange('business', {
    before: () => phone.mergeBeforeSave(BUSINESS_INFO_PAGE),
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
    scenariosOf({
      read: application,
      form: businessForm,
      firstEdit: ({ stadiumInfoModel }) => stadiumInfoModel.setAttr('guard')('吴一'),
      secondEdit: ({ businessInfoModel: model }) =>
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
    scenariosOf({
      read: business,
      form: businessForm,
      firstEdit: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices[0]!, { price: 600 }),
      secondEdit: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices[1]!, { weeks: [1] }),
      save: saveBusiness,
      both: { business: { stadium_prices: [{ price: 60_000 }, { weeks: [1] }, ...existingPrices.slice(2)] } },
      right: ({ businessInfoModel: model }, { business }) =>
        model.changePriceItem(model.data.stadium_prices[0]!, {
          price: Number(toYuanWithFen(business!.stadium_prices[0]!.price)),
        }),
    }),
  ],
  [
    'a new price that players pay, and another one',
    scenariosOf({
      read: business,
      form: businessForm,
      firstEdit: addPrice({ weeks: [2], price: 600 }),
      secondEdit: addPrice({ weeks: [3], price: 70 }),
      save: saveBusiness,
      both: {
        business: {
          stadium_prices: [...existingPrices, { weeks: [2], price: 60_000 }, { weeks: [3], price: 7000 }],
        },
      },
      right: ({ businessInfoModel: model }) =>
        model.changePriceItem(model.data.stadium_prices.at(-1)!, { price: 60 }),
      corrected: { business: { stadium_prices: [...existingPrices, { weeks: [2], price: 6000 }] } },
    }),
  ],
  [
    'the time and courts of a block booking, and its remark',
    scenariosOf({
      read: block,
      form: blockForm,
      firstEdit: ({ editor }) => editor.setPeriod({ grounds: [10109], hour_end: '09:00' }),
      secondEdit: ({ editor }) => editor.setAttr('remark')('自带球'),
      save: ({ saving }) => saving.save(),
      both: { block_ground_list: [10109], clock_desc: '06:00-09:00', remark: '自带球' },
      right: ({ editor }, row) => editor.setPeriod(formOf(row)),
    }),
  ],
  [
    'a student added to a course, and another student and a new course name',
    scenariosOf({
      read: course,
      form: (row) => new CourseForm(901, row),
      firstEdit: (form) => form.chooseStudent(8120),
      secondEdit(form) {
        form.chooseStudent(8121);
        form.setAttr('course_name')('周五班');
      },
      save: (form) => form.save(),
      both: { students: expect.arrayContaining([8120, 8121]), course_name: '周五班' },
      right(form) {
        form.chooseStudent(8120);
        form.chooseStudent(8122);
      },
      corrected: { students: expect.not.arrayContaining([8120]) },
    }),
  ],
  [
    "a group member's name, and their phone number",
    scenariosOf({
      read: groupMember,
      form: (row) => new GroupMemberForm(row),
      firstEdit: (form) => form.setAttr('name')('周老师'),
      secondEdit: (form) => form.setAttr('mobile')('139 1001 0019'),
      save: (form) => form.save(),
      both: { trainee_name: '周老师', user_mobile: '13910010019' },
      right: (form, { trainee_name }) => form.setAttr('name')(trainee_name),
    }),
  ],
  [
    'the name of a club, and its description',
    scenariosOf({
      read: club,
      form: (row) => new RecordForm(clubTextsOf(row)),
      firstEdit: (form) => form.setAttr('name')('晨练队'),
      secondEdit: (form) => form.setAttr('desc')('周五晚'),
      save: (form) => rootStore.club.clubInfoManagerControllerInstance.postEditClub(form),
      both: { club_name: '晨练队', club_description: '周五晚' },
      right: (form, { club_name }) => form.setAttr('name')(club_name!),
    }),
  ],
  [
    'a new training notice, and the old one published again unchanged',
    scenariosOf({
      read: reloadVenue,
      form: () => new RecordForm({ text: trainingNotice.read() }),
      firstEdit: (form) => form.setAttr('text')('寒假班开始报名'),
      secondEdit: () => {},
      save: (form) => publishText(trainingNotice, form),
      right: (form) => form.setAttr('text')('暑假班开始报名'),
      corrected: { detail: expect.objectContaining({ train_description: '暑假班开始报名' }) },
      both: { detail: expect.objectContaining({ train_description: '寒假班开始报名' }) },
    }),
  ],
  [
    'the price and duration of a restringing type, and its name',
    scenariosOf({
      read: async () => (await readTypes(101)).data,
      form: (types) => new ServiceSettings(types),
      firstEdit(settings) {
        Object.assign(settings, { draft: { amount: '99' } });
        settings.data.days = 7;
      },
      secondEdit: (settings) => Object.assign(settings, { draft: { name: '新线' } }),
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
    scenariosOf({
      read: person,
      form: (row) => new PersonForm(row),
      firstEdit: (form) => form.setAttr('effect_time_end')('2020-01-01'),
      secondEdit: (form) => form.setAttr('remark')('周五晚'),
      save: (form) => form.save(),
      both: { effect_time_end: '2020-01-01 00:00:00', remark: '周五晚' },
      right: (form) => form.setAttr('effect_time_end')(form.known.effect_time_end),
    }),
  ],
  [
    'a permission of a staff account, and its remark',
    scenariosOf({
      read: account,
      form: (row) => new StaffForm(row),
      firstEdit: (form) => form.toggle(11),
      secondEdit: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { description: '周五晚', perms: expect.not.objectContaining({ perm_11: '1' }) },
      right: (form) => form.toggle(11),
    }),
  ],
  [
    'the size of the venue, and its floor',
    scenariosOf({
      read: wechatVenue,
      form: Description.open,
      firstEdit: (form) => form.setAttr('stadium_size')('2000'),
      secondEdit: (form) => form.setAttr('stadium_floor_desc')('3楼'),
      save: (form) => form.save(),
      both: { detail: expect.objectContaining({ stadium_size: 2000, stadium_floor_desc: '3楼' }) },
      right: (form) => form.setAttr('stadium_size')('1500'),
      corrected: { detail: expect.objectContaining({ stadium_size: 1500 }) },
    }),
  ],
  [
    'two photos of the venue',
    scenariosOf({
      read: photos,
      form: (check) => new Photos(check),
      firstEdit: (form) => form.addMedia('/his.jpg'),
      secondEdit: (form) => form.addMedia('/mine.jpg'),
      save: (form) => form.submit(),
      both: { media_url: expect.arrayContaining(['/his.jpg', '/mine.jpg']) },
      right(form, { media_url }) {
        form.removeMedia(media_url!.length);
        form.addMedia('/right.jpg');
      },
      corrected: { media_url: expect.not.arrayContaining(['/his.jpg']) },
    }),
  ],
  [
    'the picture and the name in the manager’s profile',
    scenariosOf({
      read: reloadVenue,
      form: () => new RecordForm(managerProfile()),
      firstEdit: (form) => form.setAttr('manager_avatar')('/his.jpg'),
      secondEdit: (form) => form.setAttr('manager_name')('老王'),
      save: (form) => saveManagerProfile('card', form, {}),
      both: { manager_avatar: '/his.jpg', manager_name: '老王' },
      right: (form) => form.setAttr('manager_avatar')('/right.jpg'),
      corrected: { manager_avatar: '/right.jpg' },
    }),
  ],
  [
    'a new announcement, and the old one published again unchanged',
    scenariosOf({
      read: reloadVenue,
      form: () => new RecordForm({ text: announcement.read() }),
      firstEdit: (form) => form.setAttr('text')('周五停电'),
      secondEdit: () => {},
      save: (form) => publishText(announcement, form),
      right: (form) => form.setAttr('text')('周六停电'),
      corrected: { description: '周六停电' },
      both: { description: '周五停电' },
    }),
  ],
  [
    'the sex and the birthday in a profile',
    scenariosOf({
      read: profile,
      form: (record) => new RecordForm(record),
      firstEdit: (form) => form.setAttr('sex')(2),
      secondEdit: (form) => form.setAttr('birth_day')('1990-09-02'),
      save: saveProfile,
      both: { sex: 2, birth_day: '1990-09-02' },
      right: (form, { sex }) => form.setAttr('sex')(sex),
    }),
  ],
  [
    'the days of a light’s timer, and its start time',
    scenariosOf({
      read: timer,
      form: (row) => new TimerDraft(row),
      firstEdit: (form) => Object.assign(form, { weeks: [2] }),
      secondEdit: (form) => Object.assign(form, { start_time: { hour: 0, minute: 5 } }),
      save: (form) => timers.submit(form),
      both: { week_days: 4, open_time_clock: 0, open_time_min: 5 },
      right: (form) => Object.assign(form, { weeks: [3] }),
      corrected: { week_days: 8 },
    }),
  ],
  [
    'the days on which the door is kept open, and its opening time',
    scenariosOf({
      read: () => rootStore.video.getDoorOpenSetting(),
      form: OpenTimes.open,
      firstEdit: (form) => form.chooseDays([2]),
      secondEdit: (form) => form.setAttr('start')('09:30'),
      save: (form) => form.save(),
      both: { start_hour: '09:30', period: '2' },
      right: (form) => form.chooseDays([3]),
      corrected: { period: '3' },
    }),
  ],
  [
    "a member's name, and the remark",
    scenariosOf({
      read: member,
      form: (row) => new MemberForm(row),
      firstEdit: (form) => form.setAttr('vip_name')('周老师'),
      secondEdit: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { name: '周老师', description: '周五晚' },
      right: (form, { name }) => form.setAttr('vip_name')(name!),
    }),
  ],
  [
    'two photos of the paper member list',
    scenariosOf({
      read: async () => (await memberService.getPhotos(101)).data!.data!,
      form: PhotoForm.open,
      firstEdit: (form) => form.setAttr('paths')([...form.data.paths, '/his.jpg']),
      secondEdit: (form) => form.setAttr('paths')([...form.data.paths, '/mine.jpg']),
      save: (form) => form.save(),
      both: [{ picurl: '/his.jpg,/mine.jpg' }],
      right: (form) => form.setAttr('paths')(['/right.jpg']),
      corrected: [{ picurl: '/right.jpg' }],
    }),
  ],
  [
    "the balance of a member's card, and its remark",
    scenariosOf({
      read: async () => structuredClone(memberCards(sandbox().world).find(({ id }) => id === 6001)!),
      form: (card) => new CardRights(card as MemberCard, { id: 1, user_id: card.user_id }),
      firstEdit: (form) => form.setAttr('balance')('8800'),
      secondEdit: (form) => form.setAttr('remark')('老客户'),
      save: (form) => form.save(),
      both: { balance: 880_000, remark: '老客户' },
      right: (form) => form.setAttr('balance')('880'),
      corrected: { balance: 88_000, remark: '' },
    }),
  ],
  [
    'the price of a kind of card, and its name',
    scenariosOf({
      read: kind,
      form: (row) => new VipCardRule(row),
      firstEdit: (form) => form.edit({ sale_price: '120' }),
      secondEdit: (form) => form.edit({ card_name: '新体验卡' }),
      save: (form) => cards.postEditVipCard(form),
      both: { sale_price: 12000, card_name: '新体验卡', status: 'on' },
      right: (form) => form.edit({ sale_price: form.known.sale_price }),
    }),
  ],
  [
    'a deleted kind of card and a new price, and other edits and an added kind of card',
    scenariosOf({
      read: async () => (await cardSetting()).data,
      form: cardSetting,
      firstEdit: (store) => {
        store.data.recharge_rules.splice(0, 1);
        store.editRule(0, { sale_price: '120' });
      },
      secondEdit: (store) => {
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
      corrected: {
        recharge_rules: expect.not.arrayContaining([expect.objectContaining({ sale_price: '120' })]),
      },
    }),
  ],
] as const;

const mergeQuestion = expect.objectContaining({ cancelText: expect.stringMatching(/^(保留现有|返回)$/) });

test.each(cases)('%s: both changes are kept without a question', async (_, { saveByTwoPeople }) => {
  await saveByTwoPeople();
  expect(confirm).not.toHaveBeenCalledWith(mergeQuestion);
});

describe.each([
  ['reached the servers but got no response', true],
  ['never reached the servers', false],
])('after a save that %s, the next save stores what the form shows', (_, arrives) =>
  test.each(cases)('%s', async (_, { saveAfterLostResponse }) => {
    await saveAfterLostResponse(arrives);
    expect(confirm).not.toHaveBeenCalledWith(mergeQuestion);
  }),
);

test.each([
  ['overwrite it', true, '周教练（女）'],
  ['keep it', false, '周老师'],
])(
  'if both have changed the same field, the manager sees the current value and can %s',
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

const conflictingSaves =
  <Form, Row>(testCase: Omit<Case<Form, Row>, 'both' | 'right'>) =>
  () =>
    saveBoth(testCase);

test.each([
  [
    'the days on which the door is kept open',
    conflictingSaves({
      read: () => rootStore.video.getDoorOpenSetting(),
      form: OpenTimes.open,
      firstEdit: (form) => form.chooseDays([3]),
      secondEdit: (form) => form.chooseDays([4, 1]),
      save: (form) => form.save(),
    }),
    '循环周期：周三',
  ],
  [
    'the days of a light’s timer',
    conflictingSaves({
      read: timer,
      form: (row) => new TimerDraft(row),
      firstEdit: (form) => Object.assign(form, { weeks: [3] }),
      secondEdit: (form) => Object.assign(form, { weeks: [4, 1] }),
      save: (form) => timers.submit(form),
    }),
    '每周重复：周三',
  ],
  [
    'a new price for the same courts and hours',
    conflictingSaves({
      read: business,
      form: businessForm,
      firstEdit: addPrice({ weeks: [2], price: 600 }),
      secondEdit: addPrice({ weeks: [2], price: 60 }),
      save: saveBusiness,
    }),
    '营业时间与价格：\n星期二 08:00-10:00 600元/人',
  ],
])(
  '%s: treated as one value, so the manager is asked if both have changed it',
  async (_, causeConflict, line) => {
    await causeConflict();
    expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: `现在是\n${line}` }));
  },
);

test('saving the remark of a staff account uses its latest mobile number and permissions', async () => {
  const form = new StaffForm(await account());
  const { world } = sandbox();
  world.users.find(({ id }) => id === 3)!.mobile = '13977777777';
  for (const { staff } of world.venues)
    for (const entry of staff) if (entry.user === 3) entry.permissions = '';
  form.setAttr('description')('周五晚');
  await form.save();
  expect(confirm).toHaveBeenLastCalledWith(
    expect.objectContaining({ title: '还未选择权限，确定要保存吗？' }),
  );
  expect(sandbox().sent('users/edit')).toMatchObject([{ params: { mobile: '13977777777' } }]);
});

test.each([
  ['go back', false, [35, 48]],
  ['save the rest', true, [35]],
])(
  'a manager who has changed a row that was deleted meanwhile is told so, and can %s',
  async (_, savesRest, prices) => {
    const rows = [30, 40].map((price, at) => ({ id: at + 1, price }));
    const form = {
      known: { rows },
      data: { rows: rows.map((row, at) => ({ ...row, price: [35, 48][at]! })) },
    };
    confirm.mockResolvedValue(savesRest);
    expect(await catchUp(form, { rows: rows.slice(0, 1) }, { rows: '价格' })).toBe(savesRest);
    expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ title: '您改过的一项刚刚被删除' }));
    expect(form.data.rows.map(({ price }) => price)).toEqual(prices);
  },
);

test('saving a record that was deleted meanwhile reports that, and does not restore it', async () => {
  const form = new PersonForm(await person());
  await authUserService.postDelete(4);
  form.setAttr('remark')('周五晚');
  await expect(form.save()).rejects.toMatchObject({ message: '该记录已被删除' });
  expect(sandbox().sent('stadium-auth-user/update')).toEqual([]);
});
