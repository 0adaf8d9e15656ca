import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { authUserService } from '@/stores/equipment/authUserService';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { daysLeft } from './daysLeft';
import { PersonForm, personRules } from './PersonForm';

const sandbox = useSandbox();
assembleStores();

const whole = {
  mobile: '139 0000 0001',
  username: '一二三四五六七八九十',
  effect_time_end: '2026-08-01',
  face_photo: '',
  remark: '字'.repeat(100),
};

test.each([
  [{}, undefined],
  [{ mobile: '', username: '' }, '请填写“被授权人手机号”'],
  [{ mobile: '139 0000', username: '' }, '请确认“被授权人手机号”填写是否正确'],
  [{ username: ' ', effect_time_end: '' }, '请填写“被授权人姓名”'],
  [{ username: '一二三四五六七八九十一' }, '“被授权人姓名”不能大于10个字'],
  [{ effect_time_end: '', remark: '字'.repeat(101) }, '请选择“有效期至”'],
  [{ remark: '字'.repeat(101) }, '“备注”不能大于100个字'],
])('the authorisation form is validated with %j', (fields, message) =>
  expect(firstFailure({ ...whole, ...fields }, personRules)?.message).toBe(message),
);

test.each([
  ['2026-05-16', '(3天)'],
  ['2026-05-13 00:00:00', '(1天)'],
  ['2026-05-12 12:00:00', '(1天)'],
  ['2026-05-12', '(已过期)'],
  ['0001-01-01', ''],
])('the days left until %s', (end, text) => {
  setClock('2026-05-13 10:17:00');
  expect(daysLeft(end)).toBe(text);
});

test.each([
  ['a new person', undefined, { effect_time_end: '2026-08-01' }, true],
  ["a known person's name", { id: 7, username: '周教练' }, { username: '周' }, true],
  [
    'the same end date in another format',
    { id: 7, effect_time_end: '2026-08-01 00:00:00' },
    { effect_time_end: '2026-08-01' },
    false,
  ],
  ["a known person's face", { id: 7, face_photo: '/a.jpg' }, { face_photo: '/b.jpg' }, true],
])('the form detects unsaved changes: %s', (_, person, change, asks) => {
  const form = new PersonForm(person);
  expect(form.isChanged).toBe(false);
  Object.assign(form.data, change);
  expect(form.isChanged).toBe(asks);
});

test('three quick taps send only one authorisation, with the phone number as digits', async () => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  const form = new PersonForm();
  Object.assign(form.data, whole);
  await Promise.allSettled([form.save(), form.save(), form.save()]);
  expect(sandbox().sent('stadium-auth-user/add')).toMatchObject([
    { params: { id: '0', stadium_id: '101', mobile: '13900000001', effect_time_end: '2026-08-01' } },
  ]);
  expect(currentToast()).toBe('授权成功');
});

test.each([
  ['a phone number of somebody else removes the face photo', 'tapConfirm', { mobile: '139 0000 0001' }, ['']],
  [
    'another phone number of the same person keeps the face photo',
    'tapCancel',
    { mobile: '139 0000 0001' },
    ['/user/2026/cleaner.jpg'],
  ],
  [
    'another phone number is not saved if the back key closes the question',
    'hide',
    { mobile: '139 0000 0001' },
    [],
  ],
  [
    'another phone number and another face photo are saved without a question',
    undefined,
    { mobile: '139 0000 0001', face_photo: '/new.jpg' },
    ['/new.jpg'],
  ],
  ['another name is saved without a question', undefined, { username: '刘阿姨' }, ['/user/2026/cleaner.jpg']],
  [
    'another phone number keeps a face photo that a colleague has just taken',
    undefined,
    { mobile: '139 0000 0001' },
    ['/new.jpg'],
    { face_photo: '/new.jpg' },
  ],
] as const)('in an authorisation to enter, %s', async (...row) => {
  const [, answer, edits, photos, changedMeanwhile] = row;
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  const { alert } = rootStore;
  const cleaner = (await authUserService.getPersons(101, 1)).data!.find(({ id }) => id === 2);
  const form = new PersonForm(cleaner);
  Object.assign(form.data, edits);
  if (changedMeanwhile)
    sandbox().reply('stadium-auth-user/list', { code: 200, data: [{ ...cleaner, ...changedMeanwhile }] });
  const save = Promise.allSettled([form.save()]);
  await settled();
  expect(alert.config.state).toBe(Boolean(answer));
  if (answer) alert[answer]();
  await save;
  expect(
    sandbox()
      .sent('stadium-auth-user/update')
      .map(({ params }) => params.face_photo),
  ).toEqual(photos);
});
