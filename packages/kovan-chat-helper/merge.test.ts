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

test('a message is there once, whatever comes first', () => {
  const echo = message('key', 5, { id: '', status: 'send', image: { path: 'blob:here' } });
  const done = message('key', 6, { id: 'm7', image: { path: 'https://there' } });
  const failed = { ...echo, status: 'failed' as const };
  const other = message('m6', 5.5);

  const sending = mergeMessages([message('m1', 1)], [echo]);
  expect(sending.map(({ status }) => status)).toEqual([undefined, 'send']);
  // Its picture goes on coming from this phone.
  const sent = mergeMessages(sending, [done, other, other]);
  expect(sent.map(({ id }) => id)).toEqual(['m1', 'm6', 'm7']);
  expect(sent[2]!.image).toEqual({ path: 'blob:here' });
  // The line broke behind it: the answer is lost, but the message has arrived.
  expect(mergeMessages(sent, [failed])).toEqual(sent);
  expect(mergeMessages(mergeMessages(sending, [failed]), [done])).toHaveLength(2);
});

test('of entries in a row, each within 42 seconds of the next, the newest stays', () => {
  const entered = (id: string, seconds: number, from = '8') =>
    message(id, seconds, { from, msgType: 'system', subType: 'enter', text: '进入房间' });
  const list = [
    entered('a', 0),
    entered('b', 42.9),
    entered('c', 80),
    entered('d', 123),
    entered('e', 130, '7'),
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
    'a voice',
    { _lctype: -3, _lcfile: { url: 'u', metaData: { name: 'a.aac' } } },
    { msgType: 'voice', voice: { path: 'u', duration: 0 } },
  ],
  [
    "the platform's own kind, on behalf of a player",
    { _lctype: 1, _lcattrs: { type: 'system', status: 'enter', fromUser: { id: 12 }, extra_data: { a: 1 } } },
    { msgType: 'system', subType: 'enter', text: '进入房间', from: '12', customData: { a: 1 } },
  ],
  [
    'a record in the form of a text',
    { _lctype: 1, _lctext: '{"msg_type":"order_info","custom_data":{"order_id":5}}' },
    { msgType: 'order_info', customData: expect.objectContaining({ order_id: 5 }) },
  ],
  ['a broken record', { _lctype: 1, _lctext: '{' }, { msgType: '' }],
  ['an empty one', { _lctype: 1, _lctext: '5', _lcattrs: null }, { msgType: '', attrs: {} }],
  ['a text that is none', { _lctype: -1, _lctext: { a: 1 } }, { msgType: 'text', text: '' }],
  [
    'a video whose picture is none',
    { _lctype: -4, _lcattrs: { thumb: 5, path: 'u' } },
    { msgType: 'video', video: { thumb: '', path: 'u' } },
  ],
  ['a file, which nothing draws', { _lctype: -6 }, { from: '8' }],
])('%s', (_, content, read) => {
  expect(
    toMessage({ id: 'm', cid: 'room', from: '8', timestamp: 1, content: content as Content }, '9'),
  ).toMatchObject(read);
});
