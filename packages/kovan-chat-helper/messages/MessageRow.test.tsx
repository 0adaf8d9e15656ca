/** @jest-environment jsdom */
import type { Content } from 'kovan-platform/messaging';
import { rootStore } from 'kovan-state/rootStore';
import { dayjs, setClock } from 'kovan-util/clock';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { messageCards } from '@/pages/club/home/messageCards';
import { ChatRoom } from '../ChatRoom';
import {
  addCenterCustomMessage,
  addLeftRightCustomMessage,
  addRightCustomMessage,
  getCustomMessage,
  removeAllCustomMessage,
} from '../customMessages';
import { toMessage } from '../message';
import type { ImMessage } from '../types';
import { MessageRow } from './MessageRow';
import { isSilent, noticeRenderers } from './notices';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;
assembleStores();

class Room extends ChatRoom {
  readonly requestParams = {};
  readonly renderers = { center: { ...noticeRenderers.center, ...messageCards } };
  readonly hasNames = true;
}

afterEach(() => jest.restoreAllMocks());

async function draw(message: ImMessage) {
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(async () =>
    root.render(<MessageRow message={message} room={new Room()} showsTime={false} onMention={() => {}} />),
  );
  const drawn = page.cloneNode(true) as HTMLElement;
  await act(async () => root.unmount());
  return drawn;
}

const service = { user_type: 3, user_type_name: { text: '客服' } };
const text = { _lctype: -1, _lctext: '你好' };
const none = { text: '群主' };
const at = [
  { user_name: none, username: '吴敏' },
  { user_name: '陈工', username: none },
];
const activity = { ...at[0], id: 5, activity_type: 1, ground_names: none, max_number: none, users: at };

test.each<[string, object, string]>([
  ['a name that is none', { ...text, _lcattrs: service }, '你好'],
  [
    'a name that is none in an entry',
    { _lctype: 1, _lcattrs: { type: 'system', status: 'enter', extra_data: service } },
    '“”进入房间',
  ],
  [
    'a type that is none',
    { ...text, _lcattrs: { user_type: { valueOf: 1, toString: 1 } } },
    '此消息无法显示',
  ],
  [
    'a speaker who is none',
    { _lctype: 1, _lcattrs: { type: 'system', status: 'notice', text: '你好', fromUser: { id: {} } } },
    '你好',
  ],
  [
    'somebody told by SMS whose name is none',
    { _lctype: 1, _lcattrs: { type: 'player_notice', status: 'tip', at } },
    '通知“吴敏、陈工”的订场短信已发送',
  ],
  [
    'a member whose name is none',
    { _lctype: 1, _lcattrs: { type: 'club_info', status: 'join', at } },
    '欢迎“吴敏、陈工”加入',
  ],
  [
    'a winner and a period whose names are none',
    { _lctype: 1, _lcattrs: { type: 'rank_info', extra_data: { rank: at, date_describe: {} } } },
    '挑战排行榜 获奖公示1吴敏2陈工',
  ],
  [
    'an activity whose names are none',
    {
      _lctype: 1,
      _lcattrs: { type: 'activity_info', extra_data: { activityInfo: JSON.stringify(activity) } },
    },
    '吴敏 的约球参与的球友2/0吴敏陈工',
  ],
])('%s leaves the chat as it is', async (_, content, shown) => {
  const message = toMessage(
    { id: 'm', cid: 'room', from: '8', timestamp: 1, content: content as Content },
    '9',
  );
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect((await draw(message)).textContent).toContain(shown);
});

test.each([
  ["the venue's app", 'kovanstadium', 'b', true],
  ["the venue's app", 'kovanstadium', 'c', false],
  ["the players' app", 'vivizeridod', 'c', true],
  ["the players' app", 'vivizeridod', 'b', false],
])(
  'in %s (%s) one sees on the right what one has said there (%s: %s)',
  async (_, client, from_source, isRight) => {
    jest.replaceProperty(rootStore.club, 'client', client);
    const message = toMessage(
      { id: 'm', cid: 'room', from: '9', timestamp: 1, content: { ...text, _lcattrs: { from_source } } },
      '9',
    );
    rootStore.stadiumManager.setInfo({ user_id: 9 });
    const { innerHTML } = await draw(message);
    const [picture, words] = ['aria-label', '你好'].map((part) => innerHTML.indexOf(part));
    expect(words! < picture!).toBe(isRight);
  },
);

test('a kind that was added from outside is drawn in every room, on its side', async () => {
  const card = (from: string) =>
    toMessage(
      {
        id: 'm',
        cid: 'room',
        from,
        timestamp: 1,
        content: { _lctype: 1, _lcattrs: { type: 'card', status: 'a', from_source: 'b' } },
      },
      '9',
    );
  const texts = async () => [(await draw(card('8'))).textContent, (await draw(card('9'))).textContent];
  rootStore.stadiumManager.setInfo({ user_id: 9 });
  addLeftRightCustomMessage('card', () => '名片');
  addRightCustomMessage(
    'card.a',
    ({ currentMessage, position }) => `${position} ${currentMessage.from} 的名片`,
  );
  expect(await texts()).toEqual([expect.stringMatching(/名片$/), expect.stringMatching(/^right 9 的名片/)]);
  addCenterCustomMessage('card', () => '收到名片');
  expect(await texts()).toEqual(['收到名片', '收到名片']);
  removeAllCustomMessage('card');
  expect([getCustomMessage('card'), getCustomMessage('card.a')]).toEqual([null, expect.any(Function)]);
});

test('what was said in the evening was said yesterday in the morning', async () => {
  setClock('2026-05-15 18:05');
  const timestamp = dayjs('2026-05-15 18:05').valueOf();
  const message = toMessage({ id: 'm', cid: 'room', from: '8', timestamp, content: text as Content }, '9');
  const page = document.createElement('div');
  const root = createRoot(page);
  await act(async () =>
    root.render(<MessageRow showsTime message={message} room={new Room()} onMention={() => {}} />),
  );
  expect(page.textContent).toMatch(/^18:05/);
  await act(async () => setClock('2026-05-16 09:00'));
  expect(page.textContent).toMatch(/^昨天 18:05/);
  await act(async () => root.unmount());
  setClock();
});

test('the players hear nothing of a muted venue', () => {
  const muted = { msgType: 'system', subType: 'manager_forbidden', from: '8', attrs: {} } as ImMessage;
  expect(isSilent(muted)).toBe(false);
  jest.replaceProperty(rootStore.club, 'client', 'vivizeridod');
  expect(isSilent(muted)).toBe(true);
});
