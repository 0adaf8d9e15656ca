import { createSandbox } from '.';
import { drawn } from './phonePictures';

const host = 'http://sandbox.test';

test('a phone gets pictures of a kind that it can show', async () => {
  const load = () => createSandbox().fetch(`${host}/common-bucket/materials/stand.png`);
  const picture = await drawn(await load());
  expect(picture.headers.get('Content-Type')).toBe('image/png');
  expect(Buffer.from(await picture.arrayBuffer()).toString('latin1', 1, 4)).toBe('PNG');
  const inBrowser = await drawn(await load(), 'image/svg+xml,image/*');
  expect(inBrowser.headers.get('Content-Type')).toContain('svg');
});

test('an iPhone, which asks for a sound part by part, plays what a phone has sent into a chat', async () => {
  const { fetch } = createSandbox();
  const address = `${host}/messaging/files/1/voice.m4a`;
  await fetch(address, { method: 'PUT', body: new Uint8Array([1, 2, 3, 4]) });
  const reply = await fetch(address, { headers: { Range: 'bytes=0-1' } });
  expect([reply.status, reply.headers.get('Content-Range')]).toEqual([206, 'bytes 0-1/4']);
  expect(reply.headers.get('Content-Type')).toBe('audio/mp4');
  expect([...new Uint8Array(await reply.arrayBuffer())]).toEqual([1, 2]);
});
