import type { Content } from 'kovan-platform/messaging';
import { dropRepeats, mergeMessages } from './merge';
import { toMessage } from './message';
import type { ImMessage } from './types';

const message = (localId: string, seconds: number, more: Partial<ImMessage> = {}): ImMessage => ({
  id: localId,
  cid: 'room',
  localId,
  createdAt: seconds * 1000,
  from: '8',
  user: { id: '9' },
  attrs: {},
  ...more,
});

test('a message is listed once, whichever of its versions arrives first', () => {
  const echo = message('key', 5, { id: '', status: 'send', image: { path: 'blob:here' } });
  const done = message('key', 6, { id: 'm7', image: { path: 'https://there' } });
  const failed = { ...echo, status: 'failed' as const };
  const other = message('m6', 5.5);

  const sending = mergeMessages([message('m1', 1)], [echo]);
  expect(sending.map(({ status }) => status)).toEqual([undefined, 'send']);
  // The sent message still shows the picture from the local file.
  const sent = mergeMessages(sending, [done, other, other]);
  expect(sent.map(({ id }) => id)).toEqual(['m1', 'm6', 'm7']);
  expect(sent[2]!.image).toEqual({ path: 'blob:here' });
  // The connection broke right after sending: the response is lost, but the message was delivered.
  expect(mergeMessages(sent, [failed])).toEqual(sent);
  expect(mergeMessages(mergeMessages(sending, [failed]), [done])).toHaveLength(2);
});

test('if a person enters a chat several times, less than 43 seconds apart, only the last message about it stays', () => {
  const enterMessage = (id: string, seconds: number, from = '8') =>
    message(id, seconds, { from, msgType: 'system', subType: 'enter', text: '进入房间' });
  const list = [
    enterMessage('a', 0),
    enterMessage('b', 42.9),
    enterMessage('c', 80),
    enterMessage('d', 123),
    enterMessage('e', 130, '7'),
    message('f', 131, { msgType: 'text', text: '进入房间' }),
  ];
  expect(
    dropRepeats(list)
      .map(({ id }) => id)
      .join(''),
  ).toBe('cdef');
});

test.each([
  ['plain text', { _lctype: -1, _lctext: '好' }, { msgType: 'text', text: '好' }],
  [
    'a picture',
    {
      _lctype: -2,
      _lcfile: { url: 'u', metaData: { name: 'a.jpg' } },
      _lcattrs: { image: { path: 'x', width: 3 } },
    },
    { msgType: 'image', image: { path: 'u', width: 3 } },
  ],
  [
    'a voice message',
    { _lctype: -3, _lcfile: { url: 'u', metaData: { name: 'a.aac' } } },
    { msgType: 'voice', voice: { path: 'u', duration: 0 } },
  ],
  [
    'a custom message, sent on behalf of a player',
    { _lctype: 1, _lcattrs: { type: 'system', status: 'enter', fromUser: { id: 12 }, extra_data: { a: 1 } } },
    { msgType: 'system', subType: 'enter', text: '进入房间', from: '12', customData: { a: 1 } },
  ],
  [
    'a custom message whose text is JSON',
    { _lctype: 1, _lctext: '{"msg_type":"order_info","custom_data":{"order_id":5}}' },
    { msgType: 'order_info', customData: expect.objectContaining({ order_id: 5 }) },
  ],
  ['a custom message with broken JSON', { _lctype: 1, _lctext: '{' }, { msgType: '' }],
  [
    'a custom message whose JSON is not an object',
    { _lctype: 1, _lctext: '5', _lcattrs: null },
    { msgType: '', attrs: {} },
  ],
  ['a text message without a string', { _lctype: -1, _lctext: { a: 1 } }, { msgType: 'text', text: '' }],
  [
    'a video whose thumbnail is not a string',
    { _lctype: -4, _lcattrs: { thumb: 5, path: 'u' } },
    { msgType: 'video', video: { thumb: '', path: 'u' } },
  ],
  ['a file, which the app does not show', { _lctype: -6 }, { from: '8' }],
])('converts a message from the service: %s', (_, content, read) => {
  expect(
    toMessage({ id: 'm', cid: 'room', from: '8', timestamp: 1, content: content as Content }, '9'),
  ).toMatchObject(read);
});
