import { settings } from 'kovan-util/settings';
import { ordersOf } from '../../sandbox/data/orders';
import { useSandbox } from '../../sandbox/testing';
import { chatClient } from './api';
import { chatService as chat } from './service';

const sandbox = useSandbox();
const id = 2_000_001;

test.each<[string, () => Promise<unknown>, object]>([
  [
    'talk/system-enter',
    () => chat.getSystemEnter(id, { fromSource: 'b', reason: '加时' }),
    { group_id: id, from_source: 'b', reason: '加时' },
  ],
  [
    'talk/group-member-add',
    () => chat.postGroupAddMembers(id, [8003, 8004]),
    { group_id: id, members: '8003,8004' },
  ],
  ['talk/group-member-del', () => chat.postGroupDelMembers(id, 8003), { group_id: id, members: '8003' }],
  ['talk/group-member-list', () => chat.getGroupMemberList(id), { group_id: id }],
  ['talk/save-nickname', () => chat.postSaveUserSignName('老陈'), { nickname: '老陈' }],
  ['talk/manager-disable', () => chat.getForbiddenManager(id), { group_id: id }],
  ['talk/manager-enable', () => chat.getCancelForbiddenManager(id), { group_id: id }],
  ['talk/cant-not-go', () => chat.postActionCantNotGo(id), { group_id: id }],
  ['talk/quick-action', () => chat.postQuickAction(id, '到了'), { group_id: id, text: '到了' }],
  ['bill/join-invite', () => chat.getBillCanNotJoinInvite(id), { bill_id: id, is_join: 0 }],
  [
    'bill/update-bill-talk-session',
    () => chat.postUpdateBillConversationId(id, 's1'),
    { bill_id: id, talk_session_id: 's1' },
  ],
  ['bill/update-talk-active', () => chat.postUpdateBillConversationActiveness(id), { id }],
  [
    'user/update-latest-talk-time',
    () => chat.postUpdateBillConversationSpeakingTime(101, id),
    { stadium_id: 101, bill_id: id },
  ],
  ['stadium/info', () => chat.getStadiumInfo(101), { id: 101 }],
  [
    'user/search',
    () => chat.getUserSearch(2, { searchKey: '李' }),
    { page: 2, page_size: 10, search_key: '李' },
  ],
  ['user/list-recent-play-with', () => chat.getRencentPlayerList(5), { limit: 5 }],
])('requests %s with its parameters', async (path, send, params) => {
  const { world, sent } = sandbox();
  ordersOf(world)[0]!.id = id;
  chatClient.setBaseUrl(settings.environments.正式.chat);
  chatClient.setToken('player-token-1');
  await send();
  const texts = Object.entries(params).map(([name, value]) => [name, String(value)]);
  expect(sent(`c/${path}`)).toMatchObject([{ params: Object.fromEntries(texts) }]);
});
