import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { reloadTraining, trainingEvents } from '@/stores/training/changes';
import { blockChoices, blockText } from '@/stores/training/courseService';
import { studentOf, traineeService } from '@/stores/training/traineeService';
import { coursesOf } from '../../../sandbox/data/training';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { CourseForm } from './courses/CourseForm';
import { courseRules, institutionRules, memberRules, studentRules } from './rules';
import { StudentForm } from './students/StudentForm';

const sandbox = useSandbox();
assembleStores();

const mockConfirm = () => jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);

beforeEach(() => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101, role_id: 2 });
});
afterEach(() => jest.restoreAllMocks());

const [sixChars, sevenChars, tenChars] = ['一二三四五六', '一二三四五六七', '一二三四五六七八九十'];
const institution = { institution_name: tenChars, username: sixChars, mobile: '139 0000 0001' };
const member = { name: tenChars, mobile: '139 0000 0001' };
const student = {
  name: sixChars,
  mobile: '139 0000 0001',
  sex: 1,
  birthday: '2016-03-01',
  contact: sixChars,
  contactMobile: '139 0000 0002',
};
const course = { course_name: ' ', course_content: ' ', course_hour: '0', students: [], blockbookings: [] };

const cases = <Form extends object>(
  rules: Rule<Form>[],
  whole: Form,
  ...table: [Partial<Form>, string?][]
): [string | undefined, string | undefined][] =>
  table.map(([change, message]) => [message, firstFailure({ ...whole, ...change }, rules)?.message]);

test.each([
  ...cases(
    institutionRules,
    institution,
    [{}],
    [{ institution_name: '', username: sevenChars }, '请填写“培训机构名称”'],
    [{ institution_name: `${tenChars}一` }, '“培训机构名称”不能大于10个字'],
    [{ username: sevenChars }, '“联系人”不能大于6个字'],
    [{ mobile: '239 0000 0001' }, '请确认“手机号”填写是否正确'],
  ),
  ...cases(
    studentRules,
    student,
    [{}],
    [{ name: sevenChars }, '“姓名”不能大于6个字'],
    [{ mobile: '239 0000 0001' }, '手机号格式错误'],
    [{ sex: 0, birthday: '' }, '请选择性别'],
    [{ birthday: '', contact: '' }, '请选择生日'],
    [{ contact: sevenChars }, '“联系人姓名”不能大于6个字'],
    [{ contactMobile: '139 0000' }, '联系人手机号格式错误'],
  ),
  ...cases(
    memberRules,
    member,
    ...['147', '166', '176', '188', '198', '199'].map((start): [object] => [
      { mobile: `${start} 0000 0001` },
    ]),
    ...['129', '165', '197'].map((start): [object, string] => [
      { mobile: `${start} 0000 0001` },
      '请填写正确的“手机号”',
    ]),
  ),
  ...cases(courseRules, course, [{}], [{ course_hour: '' }, '请输入“课程时长”']),
])('the first error of a form: %s', (message, found) => expect(found).toBe(message));

test("the phone numbers of a student and of the emergency contact aren't swapped", async () => {
  const form = new StudentForm({ id: 801, institution_name: '' });
  Object.assign(form.data, student);
  await form.save();
  expect([currentToast(), form.isChanged]).toEqual(['添加成功并生成学员二维码', false]);
  const { data } = await traineeService.getStudentList(101, 801, 1);
  const [record] = (data as { data: Parameters<typeof studentOf>[0][] }).data;
  expect(studentOf(record)).toMatchObject({
    mobile: '13900000001',
    contact: sixChars,
    contactMobile: '13900000002',
    code: expect.stringContaining('kovan-trainee-'),
  });
  expect(studentOf({ ...record, mobile: '13900000003' }).mobile).toBe('13900000003');
});

test.each([
  ['the coach who is signed in', { id: 7 }, '7'],
  ['no coach', null, undefined],
])('without an institution a student belongs to %s', async (_, coach, coach_id) => {
  rootStore.coach.setInfo(coach);
  const form = new StudentForm();
  Object.assign(form.data, student);
  await form.save();
  expect(sandbox().sent('trainee/add')[0]!.params.coach_id).toBe(coach_id);
});

test('after a lost response, a student is added again only after a confirmation', async () => {
  const confirmSpy = mockConfirm().mockResolvedValue(false);
  const form = new StudentForm();
  Object.assign(form.data, { ...student, mobile: '139 0000 0009' });
  const save = () => form.save().catch(() => {});
  sandbox().reply('trainee/add', new Error('fetch failed'));
  await save();
  sandbox().reply('trainee/add');
  await save();
  expect([confirmSpy.mock.calls.length, sandbox().sent('trainee/add').length]).toEqual([1, 1]);
  confirmSpy.mockResolvedValue(true);
  await save();
  await save();
  expect([confirmSpy.mock.calls.length, sandbox().sent('trainee/add').length]).toEqual([2, 3]);
});

test('a change to the students reloads the lists and the figures', async () => {
  const [reload, refreshSpy] = [
    jest.fn(),
    jest.spyOn(rootStore.homeRefresh, 'forceRefreshCurrent').mockReturnValue(),
  ];
  const stop = eventBus.on(trainingEvents.students, reload);
  reloadTraining('students');
  stop();
  await settled();
  expect([reload, refreshSpy].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

describe('a course', () => {
  const record = { ...course, students: ['8101'], blockbookings: ['2|15|17', '3|18|20'] };

  test('begins at midnight if its block booking has no start hour', () =>
    expect(blockText({ block_week_day: 3, block_clock_end: 6 } as never)).toBe('每周三 0:00-6:00'));

  test('keeps a deleted block booking until it is deselected', async () => {
    const available = [2, 4].map((block_week_day) => ({
      block_week_day,
      block_clock_start: 15,
      block_clock_end: 17,
      ground_name: '7号片场',
    }));
    expect(blockChoices(available, record.blockbookings).map(blockText)).toEqual([
      '每周二 15:00-17:00',
      '每周四 15:00-17:00',
      '每周三 18:00-20:00',
    ]);
    mockConfirm();
    Object.assign(coursesOf(sandbox().world)[0]!, { ...record, course_hour: '2' });
    const form = new CourseForm(901, record);
    expect(form.isChanged).toBe(false);
    form.chooseStudent(8102);
    await form.save();
    form.chooseBlockbooking('3|18|20');
    await form.save();
    const same = { id: '901', role_id: '2', students: ['8101', '8102'] };
    expect(
      sandbox()
        .sent('course/edit')
        .map(({ params }) => params),
    ).toMatchObject([
      { ...same, blockbookings: ['2|15|17', '3|18|20'] },
      { ...same, blockbookings: ['2|15|17'] },
    ]);
  });

  test('counts as not saved if the response contains no data', async () => {
    mockConfirm();
    sandbox().reply('course/add', { code: 200, message: '课程名称已存在', data: 0 });
    await expect(new CourseForm(0, record).save()).rejects.toBeDefined();
    await settled();
    expect(currentToast()).toBe('课程名称已存在');
  });
});
