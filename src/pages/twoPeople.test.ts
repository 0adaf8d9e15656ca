import { rowsOf } from 'kovan-component/list/PagedList';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { toYuanWithFen } from 'kovan-util/money';
import { assembleStores } from '@/app/stores';
import { type BlockBookingRecord, blockService } from '@/stores/booking/blockService';
import { textsOf } from '@/stores/club/clubInfoManagerController';
import { authUserService } from '@/stores/equipment/authUserService';
import { staffService } from '@/stores/staff/staffService';
import { courseService } from '@/stores/training/courseService';
import { traineeService } from '@/stores/training/traineeService';
import { signedIn, until, useSandbox } from '../../sandbox/testing';
import { BlockEditor } from './booking/block/BlockEditor';
import { BlockSaving } from './booking/block/BlockSaving';
import { PersonForm } from './equipment/entry/PersonForm';
import { readTypes, ServiceSettings } from './restringing/ServiceSettings';
import { StaffForm } from './staff/StaffForm';
import { CourseForm } from './training/courses/CourseForm';
import { publish, published } from './training/institutions/notice';
import { MemberForm } from './training/members/MemberForm';
import { readVenue } from './venue/manage/changeVenue';

const sandbox = useSandbox();
assembleStores();
const confirm = jest.spyOn(rootStore.alert, 'confirm');

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  confirm.mockReset().mockResolvedValue(true);
});

/** What two people do to the same record, which both have opened before either saves. */
interface Case<Form, Row> {
  read: () => Promise<Row>;
  form: (row: Row) => Form;
  his: (form: Form) => unknown;
  mine: (form: Form) => unknown;
  save: (form: Form) => Promise<unknown>;
  /** What the servers have then. */
  both: object;
}

/** Answers how a case is played, so that each has types of its own. */
const played =
  <Form, Row>({ read, form, his, mine, save, both }: Case<Form, Row>) =>
  async () => {
    const [one, other] = [form(await read()), form(await read())];
    his(one);
    await save(one);
    mine(other);
    await save(other);
    expect(await read()).toMatchObject(both);
  };

const person = async () => (await authUserService.getPersons(101, 1)).data!.find(({ id }) => id === 4)!;
const account = async () => (await staffService.getUser({ id: 703, stadium_id: 101 })).data!;

const block = async () => (await blockService.getBlocks({ stadium_id: 101 })).data.data[1];
const course = async () => (await courseService.getCourse({ stadium_id: 101, id: 901 })).data!;
const member = async () => rowsOf((await traineeService.getMemberList(101, undefined, 1)).data)[1];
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

test.each([
  [
    'when and where a block is, and its remark',
    played({
      read: block,
      form: blockForm,
      his: ({ editor }) => editor.setPeriod({ grounds: [10109], hour_end: '09:00' }),
      mine: ({ editor }) => editor.setAttr('remark')('自带球'),
      async save({ editor, saving }) {
        await saving.save();
        // What it costs by now is seen before anything goes out.
        await until(() => editor.priceState === 'current');
        await saving.save();
      },
      both: { block_ground_list: [10109], clock_desc: '06:00-09:00', remark: '自带球' },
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
    }),
  ],
  [
    "a group member's name, and the number",
    played({
      read: member,
      form: (row) => new MemberForm(row),
      his: (form) => form.setAttr('name')('周老师'),
      mine: (form) => form.setAttr('mobile')('139 1001 0019'),
      save: (form) => form.save(),
      both: { trainee_name: '周老师', user_mobile: '13910010019' },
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
    }),
  ],
  [
    'a new text about the training, and the old one that is published once more',
    played({
      read: readVenue,
      form: () => ({ known: published(), text: published().train_description }),
      his: (form) => Object.assign(form, { text: '寒假班开始报名' }),
      mine: () => {},
      save: ({ known, text }) => publish(known, text),
      both: { detail: expect.objectContaining({ train_description: '寒假班开始报名' }) },
    }),
  ],
  [
    'the price of a restringing, what it is called, and how long it takes',
    played({
      read: async () => (await readTypes(101)).data,
      form: (types) => new ServiceSettings(types),
      his: (settings) => Object.assign(settings, { draft: { amount: '99' }, days: 7 }),
      mine: (settings) => Object.assign(settings, { draft: { name: '新线' } }),
      async save(settings) {
        const [type] = settings.types;
        const { draft } = settings as typeof settings & { draft: object };
        await settings.saveType({ name: type.name, amount: toYuanWithFen(type.cost), ...draft }, type);
        await settings.complete();
      },
      both: [{ name: '新线', cost: 9900, days: 7 }, { days: 7 }, { days: 7 }],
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
    }),
  ],
])('%s: neither is lost, and nobody is asked', async (_, play) => {
  await play();
  expect(confirm).not.toHaveBeenCalledWith(expect.objectContaining({ cancelText: '保留现有' }));
});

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

test('what somebody has deleted is told, and stays deleted', async () => {
  const form = new PersonForm(await person());
  await authUserService.postDelete(4);
  form.setAttr('remark')('周五晚');
  await expect(form.save()).rejects.toMatchObject({ message: '该记录已被删除' });
  expect(sandbox().sent('stadium-auth-user/update')).toEqual([]);
});
