import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { eventBus } from 'kovan-util/eventBus';
import { urlConstants } from 'kovan-util/urls';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { share, stadium, alert, env } = rootStore;

const failure = { code: 500, message: '服务器忙' };
const callback = jest.fn();
const sentCards = (method: string) => simulation.callsOf(`wechat.${method}`).map(([card]) => card);

/** Options of the open share sheet; `undefined` while it is closed. */
let sheet: object | undefined;
eventBus.on('share_dialog', (options) => {
  sheet = options;
});
eventBus.on('share_dialog.close', () => {
  sheet = undefined;
});

async function tap(target: 'weixin' | 'timeline') {
  eventBus.emit(`share_${target}`);
  await settled();
}

/** Keeps the manager in WeChat until the returned function is called. */
function stayInWechat() {
  let answer = () => {};
  simulation.answer('wechat.shareToSession', 'succeed', new Promise<void>((done) => (answer = done)));
  return answer;
}

async function openDialog() {
  alert.alert({ title: '海报' });
  await settled();
}

beforeEach(() => {
  callback.mockClear();
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('a picture', () => {
  it.each([
    [{}, true, true],
    [{ isOnlyWeixin: true }, true, false],
    [{ isOnlyWeixin: true, isOnlyTimeline: true }, false, true],
  ])('with %j is offered to a chat: %s, to the timeline: %s', (options, visibleWeixin, visibleTimeline) => {
    share.onWxShare('a.jpg', options);
    expect(sheet).toMatchObject({ visibleWeixin, visibleTimeline });
  });

  it.each([
    ['succeed', false],
    ['cancel', true],
    ['fail', true],
  ] as const)('closes the sheet and the dialog if the result in WeChat is %s', async (outcome, failed) => {
    const onShared = jest.fn();
    simulation.answer('wechat.shareToTimeline', outcome);
    await openDialog();
    share.onWxShare('a.jpg', { callback, onShared });
    await tap('timeline');
    expect(sentCards('shareToTimeline')).toMatchObject([{ type: 'imageUrl', imageUrl: 'a.jpg' }]);
    expect([sheet, alert.config.state, callback.mock.calls]).toEqual([undefined, false, [[failed]]]);
    expect(onShared).toHaveBeenCalledTimes(failed ? 0 : 1);
  });

  it('that is missing leaves the sheet open', async () => {
    share.onWxShare('', { callback });
    await tap('weixin');
    expect(sheet).toBeDefined();
    expect([sentCards('shareToSession'), callback.mock.calls]).toEqual([[], []]);
  });

  it('is sent once, for the screen that asked for it last', async () => {
    share.onWxShare('a.jpg');
    share.onWxShare('b.jpg');
    const answer = stayInWechat();
    for (const target of ['weixin', 'weixin', 'timeline'] as const) await tap(target);
    answer();
    expect(sentCards('shareToSession')).toMatchObject([{ imageUrl: 'b.jpg' }]);
    expect(sentCards('shareToTimeline')).toEqual([]);
  });
});

describe.each([
  ['a picture', () => share.onWxShare('a.jpg', { callback }), false],
  ['the download page', () => share.onDownloadShare({}, { callback }), 'shareToSession'],
])('while the manager stays in WeChat, sharing %s', (_, startShare, expectedArgument) => {
  it('ends after ten seconds, and ignores the late response', async () => {
    const answer = stayInWechat();
    jest.useFakeTimers();
    startShare();
    eventBus.emit('share_weixin');
    await jest.advanceTimersByTimeAsync(9999);
    expect(sheet).toBeDefined();
    await jest.advanceTimersByTimeAsync(1);
    expect(sheet).toBeUndefined();
    jest.useRealTimers();
    await openDialog();
    answer();
    await settled();
    expect([alert.config.state, callback.mock.calls]).toEqual([true, [[expectedArgument]]]);
  });

  it('does not close a dialog or sheet that was opened meanwhile', async () => {
    const answer = stayInWechat();
    startShare();
    await tap('weixin');
    await openDialog();
    share.onWxShare('b.jpg', { title: '下一张' });
    answer();
    await settled();
    expect([alert.config.state, sheet]).toMatchObject([true, { title: '下一张' }]);
  });
});

it('shares the download page with the fields that the caller overrides', async () => {
  const beforeTimelineFn = jest.fn();
  share.onDownloadShare({}, { title: '来试试', beforeTimelineFn });
  await tap('timeline');
  expect(beforeTimelineFn).toHaveBeenCalledTimes(1);
  expect(sentCards('shareToTimeline')).toMatchObject([
    {
      type: 'news',
      title: '来试试',
      description: '无须动脑和动手\n让您的场馆年收益增长数倍',
      webpageUrl: `${urlConstants.DOWNLOAD}/b/index.html`,
    },
  ]);
});

describe('the share card for membership cards', () => {
  it('goes to a chat as a mini program, and to the timeline as a page', async () => {
    for (const target of ['weixin', 'timeline'] as const) {
      share.onWeChatShare({}, { onlySessionMini: true, callback });
      await tap(target);
      expect([sheet, toasts.loading]).toEqual([undefined, null]);
    }
    const title = '飞羽智能羽毛球馆会员卡';
    const webpageUrl = expect.stringContaining('cards.html?stadium_id=101');
    expect(sentCards('shareMiniProgram')).toMatchObject([
      { type: 'mini', title, description: title, webpageUrl, userName: 'gh_sandbox', miniProgramType: 0 },
    ]);
    expect(sentCards('shareToTimeline')).toMatchObject([{ type: 'news', title, webpageUrl }]);
    expect(callback.mock.calls).toEqual([[0], [1]]);
    expect(sandbox().sent('stadium-vip/share-card')[1]?.params).toMatchObject({
      type: '1',
      stadium_id: '101',
    });
  });

  it('falls back to a general card without an id, and to the trial version outside production', async () => {
    jest.spyOn(env, 'is_prod', 'get').mockReturnValue(false);
    sandbox().reply('stadium-vip/share-card', { code: 200, data: { title: '卡', userName: 'gh_1' } });
    share.onWeChatShare({}, { onlyTimelineMini: true });
    await tap('timeline');
    expect(sentCards('shareMiniProgram')).toMatchObject([
      { title: 'Kovan场馆', webpageUrl: '', userName: '', miniProgramType: 2 },
    ]);
  });

  it("that couldn't be loaded can be retried from the same sheet", async () => {
    sandbox().reply('stadium-vip/share-card', failure, { code: 200, data: { title: '卡' } });
    share.onWeChatShare({}, { callback });
    await tap('weixin');
    expect([Boolean(sheet), toasts.loading, sentCards('shareToSession')]).toEqual([true, null, []]);
    expect(callback.mock.calls).toEqual([[0]]);
    await tap('weixin');
    expect([sheet, sentCards('shareToSession')]).toMatchObject([undefined, [{ description: '卡' }]]);
  });
});

describe('posters', () => {
  it('are kept for each kind, even if the next request fails', async () => {
    const url = `${urlConstants.DATA}/posters/101-1.jpg`;
    expect(await share.fetchImageUrl(share.AI_ONLINE)).toBe(url);
    sandbox().reply('stadium/share', failure);
    expect(await share.fetchImageUrl(share.AI_ONLINE)).toBe('');
    expect([share.upgradeOnline.url, share.online.url]).toEqual([url, '']);
    await share.shareSuccess(share.AI_ONLINE);
    expect(sandbox().sent('stadium/share-success')[0]?.params).toMatchObject({ id: '101', type: '1' });
  });

  it.each([
    [[{}, {}, {}, { path: '/a.jpg' }], 3, ''],
    [[{}, { path: '/a.jpg' }], 2, `${urlConstants.DATA}/a.jpg`],
  ])('are requested three times at most: %j', async (replies, count, url) => {
    sandbox().reply('stadium/share', ...replies.map((data) => ({ code: 200, data })));
    jest.useFakeTimers();
    const fetching = share.fetchUpgradeImageUrl();
    await jest.advanceTimersByTimeAsync(3000);
    await fetching;
    expect([sandbox().sent('stadium/share').length, share.upgradeOnlineUrl]).toEqual([count, url]);
  });

  it('of the previous venue are dropped', async () => {
    const release = sandbox().holdReplies('stadium/share');
    const fetching = share.fetchImageUrl();
    stadium.setInfo({ id: 102 });
    release();
    expect([await fetching, share.online.stadium_name]).toEqual(['', '']);
  });
});
