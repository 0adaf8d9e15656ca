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
import { isHiddenNotice, noticeRenderers } from './notices';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;
assembleStores();

class Room extends ChatRoom {
  readonly requestParams = {};
  readonly renderers = { center: { ...noticeRenderers.center, ...messageCards } };
  readonly showsSenderNames = true;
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
const invalidValue = { text: '群主' };
const at = [
  { user_name: invalidValue, username: '吴敏' },
  { user_name: '陈工', username: invalidValue },
];
const activity = {
  ...at[0],
  id: 5,
  activity_type: 1,
  ground_names: invalidValue,
  max_number: invalidValue,
  users: at,
};

test.each<[string, object, string]>([
  ['a sender whose role name is not a string', { ...text, _lcattrs: service }, '你好'],
  [
    'a joining notice whose role name is not a string',
    { _lctype: 1, _lcattrs: { type: 'system', status: 'enter', extra_data: service } },
    '“”进入房间',
  ],
  [
    'a user type that is not a number',
    { ...text, _lcattrs: { user_type: { valueOf: 1, toString: 1 } } },
    '此消息无法显示',
  ],
  [
    'a notice whose sender has an invalid id',
    { _lctype: 1, _lcattrs: { type: 'system', status: 'notice', text: '你好', fromUser: { id: {} } } },
    '你好',
  ],
  [
    'an SMS recipient whose name is not a string',
    { _lctype: 1, _lcattrs: { type: 'player_notice', status: 'tip', at } },
    '通知“吴敏、陈工”的订场短信已发送',
  ],
  [
    'a new member whose name is not a string',
    { _lctype: 1, _lcattrs: { type: 'club_info', status: 'join', at } },
    '欢迎“吴敏、陈工”加入',
  ],
  [
    'a ranking whose winner and period are not strings',
    { _lctype: 1, _lcattrs: { type: 'rank_info', extra_data: { rank: at, date_describe: {} } } },
    '挑战排行榜 获奖公示1吴敏2陈工',
  ],
  [
    'an activity with names that are not strings',
    {
      _lctype: 1,
      _lcattrs: { type: 'activity_info', extra_data: { activityInfo: JSON.stringify(activity) } },
    },
    '吴敏 的约球参与的球友2/0吴敏陈工',
  ],
])('%s does not break the chat', async (_, content, shown) => {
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
  "in %s (%s), the user's own message with from_source %s is on the right: %s",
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

test('a custom message type is drawn in every chat, on the side that it was registered for', async () => {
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

test('a message sent in the evening is marked 昨天 the next morning', async () => {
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

test("the players' app hides the notice that the venue was muted", () => {
  const muted = { msgType: 'system', subType: 'manager_forbidden', from: '8', attrs: {} } as ImMessage;
  expect(isHiddenNotice(muted)).toBe(false);
  jest.replaceProperty(rootStore.club, 'client', 'vivizeridod');
  expect(isHiddenNotice(muted)).toBe(true);
});
