import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { workRoutes } from '@/app/workRoutes';
import { settled, showScreens, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { PosterChoice } from './posters/PosterChoice';
import { sendBySms } from './posters/sendPoster';
import { PushForm } from './push/PushForm';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;
const [generate, push] = ['poster/generate', 'stadium-tessaro/send'];
const offline = new TypeError('offline');

/** The screens that have opened. */
let opened: [name: string, params: any][] = [];

beforeEach(() => {
  setRouteRegistry(workRoutes);
  opened = [];
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [] }),
    dispatch: ({ payload }: any) => opened.push([payload.name, payload.params]),
  };
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

/** Answers yes to all questions, or no to the last one, and tells what they were. */
async function asked(isAgreed = true, count = 9) {
  const titles: unknown[] = [];
  for (await settled(); alert.config.state; await settled()) {
    titles.push(alert.config.title);
    if (isAgreed || titles.length < count) alert.tapConfirm();
    else alert.tapCancel();
  }
  return titles;
}

it('a poster stays chosen on a tab that was loaded before', async () => {
  const choice = new PosterChoice(101);
  await choice.show(0);
  choice.choose(choice.answer!.posters[1]);
  const chosen = [choice.selectedTemplate];
  for (const tab of [1, 0]) {
    await choice.show(tab);
    chosen.push(choice.selectedTemplate);
  }
  expect(chosen).toEqual([32, 41, 41]);
  expect(sent('poster/stadium').map(({ category_id }) => category_id)).toEqual(['2', '3']);
});

it('a list that came empty or not at all is asked for again, and changes nothing', async () => {
  const choice = new PosterChoice(101);
  await choice.show(0);
  sandbox().reply('poster/stadium', { code: 500, message: '服务器繁忙' }, { code: 200 });
  await choice.show(2);
  const failure = choice.answer?.failure?.message;
  await choice.show(2);
  const { answer } = choice;
  sandbox().reply('poster/stadium');
  await choice.show(2);
  expect([failure, answer, choice.selectedTemplate]).toEqual(['服务器繁忙', { posters: [] }, 21]);
});

/** Opens the contacts for a poster, and answers what sends it to so many of them. */
async function contactsFor(people: number) {
  const choice = new PosterChoice(101);
  await choice.show(0);
  sendBySms(choice, { title: '聚合营销' });
  const { callback } = opened.pop()![1];
  const contacts = Array.from({ length: people }, (_, at) => ({ mobile: String(13700000000 + at) }));
  return () => quietly(callback(contacts));
}

it.each([
  ['3 people', 3, 95_000, true, [], 'TemplateSmsSendSuccessPage', 95_000],
  ['3,000 people', 3000, 95_000, true, ['重要确认'], 'TemplateSmsSendSuccessPage', 65_100],
  ['3,000 people, which is refused', 3000, 95_000, false, ['重要确认'], undefined, 95_000],
  ['3,000 people on a low balance', 3000, 5, true, ['重要确认'], 'PlatformRechargePage', 5],
])('a poster for %s, tapped twice', async (_, people, before, agrees, questions, screen, after) => {
  const [user] = sandbox().world.users;
  user.withdraw_money = before;
  const send = await contactsFor(people);
  send();
  send();
  expect(await asked(agrees, 1)).toEqual(questions);
  expect([opened[0]?.[0], opened.length, user.withdraw_money]).toEqual([screen, Number(!!screen), after]);
});

it.each([
  ['its price is being asked', 'poster/checkbalance', 0, undefined],
  ['it is on its way', generate, 1, '短信发送已提交'],
])('a poster whose sender leaves while %s opens nothing', async (_, path, count, toast) => {
  const send = await contactsFor(3);
  const release = sandbox().hold(path);
  send();
  await settled();
  showScreens(path);
  release();
  expect(await asked()).toEqual([]);
  expect([opened, sent(generate).length, told()]).toEqual([[], count, toast]);
});

const players = {
  30: { mobile: '13700000030' },
  5: { mobile: '13700000005' },
  12: { mobile: '13700000012' },
};
const next = 'StadiumInfoSettingVipPushSucceed';

function written(content = '周三球友局') {
  const form = new PushForm(101, 2);
  form.content = content;
  return () => quietly(form.push(players, next));
}

const done = '营销信息已推送';

it.each([
  [[0, 0], true, ['确认推送?'], next, done],
  [[0], false, ['确认推送?'], undefined, undefined],
  [['1', '0'], true, ['重要确认'], next, done],
  [[1, 1], true, ['重要确认', '重要确认'], next, undefined],
  [[0, 2], true, ['确认推送?', '重要确认'], 'PlatformRechargePage', undefined],
  [[2], true, ['重要确认'], 'PlatformRechargePage', undefined],
  [[3], true, [], undefined, '短信费1元'],
  [[0, 3], true, ['确认推送?'], undefined, '短信费1元'],
])('a push that is answered %j', async (statuses, agrees, questions, screen, toast) => {
  sandbox().reply(push, ...statuses.map((status) => ({ code: 200, data: { status, message: '短信费1元' } })));
  written()();
  written()();
  expect(await asked(agrees, 1)).toEqual(questions);
  expect([opened.map(([name]) => name), told()]).toEqual([screen ? [screen] : [], toast]);
  expect(sent(push).map(({ is_test }) => is_test)).toEqual(['1', '0'].slice(0, statuses.length));
  expect(sent(push)[0]).toMatchObject({
    stadium_id: '101',
    info_type: '2',
    user_type: '0',
    content: '周三球友局',
    user_ids: '5,12,30',
    mobiles: '13700000005,13700000012,13700000030',
  });
});

it('a push whose reply says nothing may have gone out', async () => {
  const send = written();
  sandbox().reply(push, { code: 200, data: null });
  send();
  expect([await asked(), told()]).toEqual([[], '操作失败，请稍后再试']);
  sandbox().reply(push, { code: 200, data: { status: 0 } }, { code: 200, data: null });
  send();
  expect([await asked(), told(), opened]).toEqual([['确认推送?'], '未收到结果，可能已提交', []]);
  sandbox().reply(push);
  send();
  expect(await asked()).toEqual(['确认推送?', '上一次发送可能已受理']);
});

it('a push that asks a last question may have gone out, whatever the answer', async () => {
  const send = written();
  sandbox().reply(push, { code: 200, data: { status: 1, message: '短信费30元' } });
  send();
  expect([await asked(false, 2), told(), opened]).toEqual([
    ['重要确认', '重要确认'],
    '未收到结果，可能已提交',
    [],
  ]);
  send();
  expect(await asked(false, 2)).toEqual(['重要确认', '上一次发送可能已受理']);
  expect(sent(push).filter(({ is_test }) => is_test === '0')).toHaveLength(1);
});

it('whoever has left hears that the balance was too low for his push', async () => {
  sandbox().reply(
    push,
    { code: 200, data: { status: 0 } },
    { code: 200, data: { status: 2, message: '请先充值' } },
  );
  written()();
  await settled();
  const release = sandbox().hold(push);
  alert.tapConfirm();
  await settled();
  showScreens(push);
  release();
  expect([await asked(), told(), opened]).toEqual([[], '请先充值', []]);
});

it('a push that goes out behind a message leaves nothing unsaved', async () => {
  const form = new PushForm(101);
  form.content = '周三球友局';
  quietly(form.push(players, next));
  await settled();
  const release = sandbox().hold(push);
  alert.tapConfirm();
  await settled();
  showScreens(`${push} sent`);
  release();
  expect([await asked(), told(), form.isChanged]).toEqual([[], done, false]);
});

it('whoever has sent without an answer is told before the same is sent again', async () => {
  const send = await contactsFor(3);
  sandbox().reply(generate, offline);
  send();
  await settled();
  expect(told()).toBe('未收到结果，可能已提交');
  send();
  expect(await asked(false, 1)).toEqual(['上一次发送可能已受理']);
  sandbox().reply(generate);
  send();
  expect(await asked()).toEqual(['上一次发送可能已受理']);
  send();
  expect(await asked()).toEqual([]);
  expect(sent(generate)).toHaveLength(3);

  sandbox().reply(push, { code: 200, data: { status: 0 } }, offline);
  written('第一条')();
  await asked();
  sandbox().reply(push);
  written('第二条')();
  expect(await asked()).toEqual(['确认推送?']);
  written('第一条')();
  expect(await asked()).toEqual(['重要确认', '上一次发送可能已受理']);
});
