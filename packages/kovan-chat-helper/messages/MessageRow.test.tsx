/** @jest-environment jsdom */
import type { Content } from 'kovan-platform/messaging';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { messageCards } from '@/pages/club/home/messageCards';
import { ChatRoom } from '../ChatRoom';
import { toMessage } from '../message';
import { MessageRow } from './MessageRow';
import { noticeRenderers } from './notices';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;
assembleStores();

class Room extends ChatRoom {
  readonly requestParams = {};
  readonly renderers = { center: { ...noticeRenderers.center, ...messageCards } };
  readonly hasNames = true;
}

const service = { user_type: 3, user_type_name: { text: '客服' } };
const text = { _lctype: -1, _lctext: '你好' };
const none = { text: '群主' };
const at = [
  { user_name: none, username: '吴敏' },
  { user_name: '陈工', username: none },
];
const activity = {
  ...at[0],
  ...{ id: 5, activity_type: 1, ground_names: none, max_number: none, users: at },
};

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
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const told = jest.spyOn(console, 'error').mockImplementation(() => {});
  await act(async () =>
    root.render(<MessageRow message={message} room={new Room()} showsTime={false} onMention={() => {}} />),
  );
  told.mockRestore();
  expect(page.textContent).toContain(shown);
  await act(async () => root.unmount());
});
