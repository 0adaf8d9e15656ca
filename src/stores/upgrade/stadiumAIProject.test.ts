import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { noItem } from './upgradeItems';

const sandbox = useSandbox();
assembleStores();
const { nav, stadium, stadiumAIProject: project } = rootStore;
const path = 'project/items';

let route = 'HomeTab';
const navigate = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

beforeEach(() => {
  signInAs(sandbox());
  route = 'HomeTab';
  navigate.mockClear();
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [{ name: route }] }) as any,
    dispatch() {},
  };
});

const openedScreens = () => navigate.mock.calls.map(([name]) => name);

/** Builds the upgrade's items. `states` maps an item's id to its status and the platform's result. */
const items = (states: Record<number, [status: number | '', result?: number]>) =>
  Object.entries(states).map(([id, [status, result = '']]) => ({
    ...noItem(),
    id: Number(id),
    status: String(status),
    customer_operation: String(result),
  }));

const reply = (data: object) => sandbox().reply(path, { code: 200, data });

it('keeps the project when a load fails, and ignores a late one of the previous venue', async () => {
  stadium.setInfo({ id: 101 });
  await project.fetchItems();
  sandbox().reply(path, { code: 500 });
  expect([await project.fetchItems(), project.isCompleteUpgrade]).toEqual([undefined, true]);

  sandbox().reply(path);
  const late = project.fetchItems();
  stadium.setInfo({ id: 102 });
  await late;
  expect([project.item, project.step]).toEqual([{}, undefined]);
});

it.each<[string, Parameters<typeof items>[0], number]>([
  ['nothing', {}, 0],
  ['submitted documents', { 3: [1] }, 1],
  ['approved documents', { 3: [2, 2] }, 1],
])('shows the progress of the application on the home screen, with %s', async (_, states, value) => {
  stadium.setInfo({ id: 101 });
  reply({ step: 0, status: 0, items: items(states) });
  await project.fetchItems();
  expect(project.progressInfo.value).toBe(value);
});

it.each([
  ['an upgrade under way', { id: 101 }, { step: 2, status: 9 }, 2],
  ['a finished upgrade', { id: 101 }, { step: 3, status: 13 }, 1],
  [
    'an upgrade whose end the manager has seen',
    { id: 101, detail: { ai_check_read_time: '2026-01-05 10:00:00' } },
    {},
    1,
  ],
  ['no venue', {}, {}, 0],
])(
  'loads the project, and reloads it when the app returns to the foreground, only if needed: %s',
  async (_, venue, data, requests) => {
    stadium.setInfo(venue);
    reply(data);
    await project.fetchItems();
    project.refreshWith();
    await settled();
    expect(sandbox().sent(path)).toHaveLength(requests);
  },
);

it.each([
  ['a passed acceptance', { 13: [2, 1] }, true],
  ['a finished installation that has not been accepted yet', { 13: [0], 9: [0, 1] }, false],
  ['a survey result', { 6: [0, 2] }, true],
  ['submitted documents', { 3: [1] }, false],
  ['rejected documents', { 3: [2, 1] }, true],
  ['nothing', {}, false],
] as [string, Record<number, [number, number?]>, boolean][])(
  '%s counts as news: %s',
  async (_, states, hasNews) => {
    stadium.setInfo({ id: 101 });
    reply({ step: 1, items: items(states) });
    await project.fetchItems();
    expect(project.hasUpdate).toBe(hasNews);
  },
);

it.each([
  ['StadiumInfoSettingAIInvestProgress', { 9: [0, 1] }, ['HomeTab']],
  ['StadiumInfoSettingAIInvestProgress', { 9: [1, 1], 13: [1] }, []],
  ['StadiumInfoSettingAIInvestProgress', { 9: [0] }, []],
  ['Setting', { 9: [0, 1] }, []],
] as [string, Record<number, [number, number?]>, string[]][])(
  'on the screen %s, loading the items %j opens %j',
  async (from, states, to) => {
    stadium.setInfo({ id: 101 });
    route = from;
    reply({ step: 2, items: items(states) });
    await project.fetchItems(true);
    await new Promise((done) => setTimeout(done, 350));
    // Ignore duplicates: an earlier load may open the same screen, too.
    expect([...new Set(openedScreens())]).toEqual(to);
  },
);

it('leaves the signing screen only once the servers have the video', async () => {
  stadium.setInfo({ id: 102 });
  const video = { stadiumId: 102, url: '/a.mp4', thumb: '/a.jpg', duration: 12 };
  sandbox().reply('project/confirm', { code: 400, message: '视频不清晰' });
  await expect(project.saveVideo(video, 11)).rejects.toMatchObject({ message: '视频不清晰' });
  expect(openedScreens()).toEqual([]);

  sandbox().reply('project/confirm', { code: 200 });
  const afterSaveCallback = jest.fn();
  await project.saveVideo({ ...video, afterSaveRoute: { name: 'Setting' }, afterSaveCallback }, 11);
  expect([openedScreens(), afterSaveCallback.mock.calls.length]).toEqual([['Setting'], 1]);
  expect(sandbox().sent('project/confirm').at(-1)?.params).toMatchObject({
    stadium_id: '102',
    item_id: '11',
    user_content: '/a.mp4',
    check_video_duration: '12',
  });
});

it('moves a project only forward, even if an older response arrives later', async () => {
  stadium.setInfo({ id: 102 });
  reply({ id: 7, step: 1 });
  sandbox().reply('project/update', { code: 200 });
  await project.fetchItems();
  const release = sandbox().holdReplies(path);
  const late = project.fetchItems();
  await project.updateStep(0);
  await project.updateStep(2);
  release();
  await late;
  expect(
    sandbox()
      .sent('project/update')
      .map(({ params }) => params.step),
  ).toEqual(['2']);
  expect(project.step).toBe(2);
});

it.each<[string, Parameters<typeof items>[0], string, string[]]>([
  ['approved', { 11: [2, 1] }, '智能场馆申请的视频签约审核已通过', ['StadiumInfoSettingAIInvestProgress']],
  ['rejected', { 11: [2, 2] }, '智能场馆申请的视频签约审核未通过', ['StadiumInfoSettingAI']],
  ['still under review', { 11: [1] }, '', []],
])('reports the result for a signing video that is %s', async (_, states, title, leadsTo) => {
  stadium.setInfo({ id: 102 });
  reply({ step: 0, items: items(states) });
  await project.fetchItems(false, {});
  const result = project.checkVideoDialog();
  await settled();
  const { alert } = rootStore;
  expect(alert.config.state ? alert.config.title : '').toBe(title);
  alert.tapConfirm();
  expect(await result).toBe(title ? true : undefined);
  expect(openedScreens()).toEqual(leadsTo);
});
