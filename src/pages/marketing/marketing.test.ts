import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { workRoutes } from '@/app/workRoutes';
import { currentToast, settled, showScreens, signInAs, useSandbox } from '../../../sandbox/testing';
import { PosterChoice } from './posters/PosterChoice';
import { sendBySms } from './posters/sendPoster';
import { PushForm } from './push/PushForm';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;
const [generate, push] = ['poster/generate', 'stadium-tessaro/send'];
const offline = new TypeError('offline');

/** Screens that were opened, with their params. */
let opened: [name: string, params: any][] = [];

beforeEach(() => {
  setRouteRegistry(workRoutes);
  opened = [];
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [] }),
    dispatch: ({ payload }: any) => opened.push([payload.name, payload.params]),
  };
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

const sentParams = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

/**
 * Answers all dialogs and returns their titles. Confirms them, but if `confirmsAll` is false, cancels the
 * `count`th and all later ones.
 */
async function answerDialogs(confirmsAll = true, count = 9) {
  const titles: unknown[] = [];
  for (await settled(); alert.config.state; await settled()) {
    titles.push(alert.config.title);
    if (confirmsAll || titles.length < count) alert.tapConfirm();
    else alert.tapCancel();
  }
  return titles;
}

it('going back to a loaded tab keeps the chosen poster and sends no request', async () => {
  const choice = new PosterChoice(101);
  await choice.show(0);
  choice.choose(choice.response!.posters[1]);
  const chosen = [choice.selectedTemplate];
  for (const tab of [1, 0]) {
    await choice.show(tab);
    chosen.push(choice.selectedTemplate);
  }
  expect(chosen).toEqual([32, 41, 41]);
  expect(sentParams('poster/stadium').map(({ category_id }) => category_id)).toEqual(['2', '3']);
});

it('a poster list that failed or was empty is requested again when its tab is shown again', async () => {
  const choice = new PosterChoice(101);
  await choice.show(0);
  sandbox().reply('poster/stadium', { code: 500, message: '服务器繁忙' }, { code: 200 });
  await choice.show(2);
  const failure = choice.response?.failure?.message;
  await choice.show(2);
  const { response } = choice;
  sandbox().reply('poster/stadium');
  await choice.show(2);
  expect([failure, response, choice.selectedTemplate]).toEqual(['服务器繁忙', { posters: [] }, 21]);
});

/** Opens the contact picker for a poster. Returns a function that sends the poster to `people` contacts. */
async function preparePosterSms(people: number) {
  const choice = new PosterChoice(101);
  await choice.show(0);
  sendBySms(choice, { title: '聚合营销' });
  const { callback } = opened.pop()![1];
  const contacts = Array.from({ length: people }, (_, index) => ({ mobile: String(13700000000 + index) }));
  return () => ignoreFailure(callback(contacts));
}

it.each([
  ['to 3 people', 3, 95_000, true, [], 'TemplateSmsSendSuccessPage', 95_000],
  ['to 3,000 people', 3000, 95_000, true, ['重要确认'], 'TemplateSmsSendSuccessPage', 65_100],
  ['to 3,000 people, but the manager cancels', 3000, 95_000, false, ['重要确认'], undefined, 95_000],
  ['to 3,000 people, but the balance is too low', 3000, 5, true, ['重要确认'], 'PlatformRechargePage', 5],
])(
  'a double tap sends a poster at most once: %s',
  async (_, people, before, agrees, questions, screen, after) => {
    const [user] = sandbox().world.users;
    user.withdraw_money = before;
    const send = await preparePosterSms(people);
    send();
    send();
    expect(await answerDialogs(agrees, 1)).toEqual(questions);
    expect([opened[0]?.[0], opened.length, user.withdraw_money]).toEqual([screen, Number(!!screen), after]);
  },
);

it.each([
  ['its price is loading', 'poster/checkbalance', 0, undefined],
  ['it is being sent', generate, 1, '短信发送已提交'],
])('sending a poster opens no screen if the manager leaves while %s', async (_, path, count, toast) => {
  const send = await preparePosterSms(3);
  const release = sandbox().holdReplies(path);
  send();
  await settled();
  showScreens(path);
  release();
  expect(await answerDialogs()).toEqual([]);
  expect([opened, sentParams(generate).length, currentToast()]).toEqual([[], count, toast]);
});

const players = {
  30: { mobile: '13700000030' },
  5: { mobile: '13700000005' },
  12: { mobile: '13700000012' },
};
const next = 'StadiumInfoSettingVipPushSucceed';

function preparePush(content = '周三球友局') {
  const form = new PushForm(101, 2);
  form.content = content;
  return () => ignoreFailure(form.push(players, next));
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
])(
  'the response statuses %j decide what a push message asks and which screen follows',
  async (statuses, agrees, questions, screen, toast) => {
    sandbox().reply(
      push,
      ...statuses.map((status) => ({ code: 200, data: { status, message: '短信费1元' } })),
    );
    preparePush()();
    preparePush()();
    expect(await answerDialogs(agrees, 1)).toEqual(questions);
    expect([opened.map(([name]) => name), currentToast()]).toEqual([screen ? [screen] : [], toast]);
    expect(sentParams(push).map(({ is_test }) => is_test)).toEqual(['1', '0'].slice(0, statuses.length));
    expect(sentParams(push)[0]).toMatchObject({
      stadium_id: '101',
      info_type: '2',
      user_type: '0',
      content: '周三球友局',
      user_ids: '5,12,30',
      mobiles: '13700000005,13700000012,13700000030',
    });
  },
);

it('after an empty response to a push message, the next try warns that it may have been sent', async () => {
  const send = preparePush();
  sandbox().reply(push, { code: 200, data: null });
  send();
  expect([await answerDialogs(), currentToast()]).toEqual([[], '操作失败，请稍后再试']);
  sandbox().reply(push, { code: 200, data: { status: 0 } }, { code: 200, data: null });
  send();
  expect([await answerDialogs(), currentToast(), opened]).toEqual([
    ['确认推送?'],
    '未收到结果，可能已提交',
    [],
  ]);
  sandbox().reply(push);
  send();
  expect(await answerDialogs()).toEqual(['确认推送?', '上一次发送可能已受理']);
});

it('after declining a price that comes up while sending, the next try warns that the push message may have been sent', async () => {
  const send = preparePush();
  sandbox().reply(push, { code: 200, data: { status: 1, message: '短信费30元' } });
  send();
  expect([await answerDialogs(false, 2), currentToast(), opened]).toEqual([
    ['重要确认', '重要确认'],
    '未收到结果，可能已提交',
    [],
  ]);
  send();
  expect(await answerDialogs(false, 2)).toEqual(['重要确认', '上一次发送可能已受理']);
  expect(sentParams(push).filter(({ is_test }) => is_test === '0')).toHaveLength(1);
});

it('reports that the balance was too low for a push message, even after the manager has left', async () => {
  sandbox().reply(
    push,
    { code: 200, data: { status: 0 } },
    { code: 200, data: { status: 2, message: '请先充值' } },
  );
  preparePush()();
  await settled();
  const release = sandbox().holdReplies(push);
  alert.tapConfirm();
  await settled();
  showScreens(push);
  release();
  expect([await answerDialogs(), currentToast(), opened]).toEqual([[], '请先充值', []]);
});

it('a push message that is sent while another screen is on top leaves no unsaved changes', async () => {
  const form = new PushForm(101);
  form.content = '周三球友局';
  ignoreFailure(form.push(players, next));
  await settled();
  const release = sandbox().holdReplies(push);
  alert.tapConfirm();
  await settled();
  showScreens(`${push} sent`);
  release();
  expect([await answerDialogs(), currentToast(), form.isChanged]).toEqual([[], done, false]);
});

it('after a lost response, asks before sending the same message again', async () => {
  const send = await preparePosterSms(3);
  sandbox().reply(generate, offline);
  send();
  await settled();
  expect(currentToast()).toBe('未收到结果，可能已提交');
  send();
  expect(await answerDialogs(false, 1)).toEqual(['上一次发送可能已受理']);
  sandbox().reply(generate);
  send();
  expect(await answerDialogs()).toEqual(['上一次发送可能已受理']);
  send();
  expect(await answerDialogs()).toEqual([]);
  expect(sentParams(generate)).toHaveLength(3);

  sandbox().reply(push, { code: 200, data: { status: 0 } }, offline);
  preparePush('第一条')();
  await answerDialogs();
  sandbox().reply(push);
  preparePush('第二条')();
  expect(await answerDialogs()).toEqual(['确认推送?']);
  preparePush('第一条')();
  expect(await answerDialogs()).toEqual(['重要确认', '上一次发送可能已受理']);
});
