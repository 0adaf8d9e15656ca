import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, useSandbox } from '../../../sandbox/testing';
import { noItem } from './upgradeItems';

const sandbox = useSandbox();
assembleStores();
const { nav, stadium, stadiumAIProject: project } = rootStore;
const path = 'project/items';

let route = 'HomeTab';
const moves = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

beforeEach(() => {
  signedIn(sandbox());
  route = 'HomeTab';
  moves.mockClear();
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [{ name: route }] }) as any,
    dispatch() {},
  };
});

const led = () => moves.mock.calls.map(([name]) => name);

/** Items by id: status, and the platform's result. */
const items = (states: Record<number, [status: number | '', result?: number]>) =>
  Object.entries(states).map(([id, [status, result = '']]) => ({
    ...noItem(),
    id: Number(id),
    status: String(status),
    customer_operation: String(result),
  }));

const reply = (data: object) => sandbox().reply(path, { code: 200, data });

it('keeps the project when a load fails, and takes none of a former venue', async () => {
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
  ['papers that were sent', { 3: [1] }, 1],
  ['papers that the platform has seen', { 3: [2, 2] }, 1],
])('the home tells how far the application is, with %s', async (_, states, value) => {
  stadium.setInfo({ id: 101 });
  reply({ step: 0, status: 0, items: items(states) });
  await project.fetchItems();
  expect(project.progressInfo.value).toBe(value);
});

it.each([
  ['an upgrade under way', { id: 101 }, { step: 2, status: 9 }, 2],
  ['one that is over', { id: 101 }, { step: 3, status: 13 }, 1],
  ['one whose end was read', { id: 101, detail: { ai_check_read_time: '2026-01-05 10:00:00' } }, {}, 1],
  ['no venue', {}, {}, 0],
])('a load and a return to the foreground, with %s', async (_, venue, data, requests) => {
  stadium.setInfo(venue);
  reply(data);
  await project.fetchItems();
  project.refreshWith();
  await settled();
  expect(sandbox().sent(path)).toHaveLength(requests);
});

it.each([
  ['a passed acceptance', { 13: [2, 1] }, true],
  ['a finished construction whose acceptance is open', { 13: [0], 9: [0, 1] }, false],
  ['a survey result', { 6: [0, 2] }, true],
  ['submitted papers', { 3: [1] }, false],
  ['refused papers', { 3: [2, 1] }, true],
  ['nothing', {}, false],
] as [string, Record<number, [number, number?]>, boolean][])(
  '%s counts as news: %s',
  async (_, states, news) => {
    stadium.setInfo({ id: 101 });
    reply({ step: 1, items: items(states) });
    await project.fetchItems();
    expect(project.hasUpdate).toBe(news);
  },
);

it.each([
  ['StadiumInfoSettingAIInvestProgress', { 9: [0, 1] }, ['HomeTab']],
  ['StadiumInfoSettingAIInvestProgress', { 9: [1, 1], 13: [1] }, []],
  ['StadiumInfoSettingAIInvestProgress', { 9: [0] }, []],
  ['Setting', { 9: [0, 1] }, []],
] as [string, Record<number, [number, number?]>, string[]][])(
  'from %s a load of %j leads to %j',
  async (from, states, to) => {
    stadium.setInfo({ id: 101 });
    route = from;
    reply({ step: 2, items: items(states) });
    await project.fetchItems(true);
    await new Promise((done) => setTimeout(done, 350));
    // Earlier loads may still lead there too.
    expect([...new Set(led())]).toEqual(to);
  },
);

it('a signed video counts once the servers have it; until then its manager stays', async () => {
  stadium.setInfo({ id: 102 });
  const video = { stadiumId: 102, url: '/a.mp4', thumb: '/a.jpg', duration: 12 };
  sandbox().reply('project/confirm', { code: 400, message: '视频不清晰' });
  await expect(project.saveVideo(video, 11)).rejects.toMatchObject({ message: '视频不清晰' });
  expect(led()).toEqual([]);

  sandbox().reply('project/confirm', { code: 200 });
  const afterSaveCallback = jest.fn();
  await project.saveVideo({ ...video, afterSaveRoute: { name: 'Setting' }, afterSaveCallback }, 11);
  expect([led(), afterSaveCallback.mock.calls.length]).toEqual([['Setting'], 1]);
  expect(sandbox().sent('project/confirm').at(-1)?.params).toMatchObject({
    stadium_id: '102',
    item_id: '11',
    user_content: '/a.mp4',
    check_video_duration: '12',
  });
});

it('moves a project on, never back, whatever an older load says', async () => {
  stadium.setInfo({ id: 102 });
  reply({ id: 7, step: 1 });
  sandbox().reply('project/update', { code: 200 });
  await project.fetchItems();
  const release = sandbox().hold(path);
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
  ['passed', { 11: [2, 1] }, '智能场馆申请的视频签约审核已通过', ['StadiumInfoSettingAIInvestProgress']],
  ['refused', { 11: [2, 2] }, '智能场馆申请的视频签约审核未通过', ['StadiumInfoSettingAI']],
  ['still under review', { 11: [1] }, '', []],
])('a signing video that is %s', async (_, states, title, leadsTo) => {
  stadium.setInfo({ id: 102 });
  reply({ step: 0, items: items(states) });
  await project.fetchItems(false, {});
  const told = project.checkVideoDialog();
  await settled();
  const { alert } = rootStore;
  expect(alert.config.state ? alert.config.title : '').toBe(title);
  alert.tapConfirm();
  expect(await told).toBe(title ? true : undefined);
  expect(led()).toEqual(leadsTo);
});
