import { createSandbox } from '.';
import { svgToPng } from './phonePictures';

const host = 'http://sandbox.test';

test('SVG pictures are converted to PNG for phones, but not for browsers', async () => {
  const load = () => createSandbox().fetch(`${host}/common-bucket/materials/stand.png`);
  const picture = await svgToPng(await load());
  expect(picture.headers.get('Content-Type')).toBe('image/png');
  expect(Buffer.from(await picture.arrayBuffer()).toString('latin1', 1, 4)).toBe('PNG');
  const inBrowser = await svgToPng(await load(), 'image/svg+xml,image/*');
  expect(inBrowser.headers.get('Content-Type')).toContain('svg');
});

test('a voice message can be requested in parts, as iPhones do to play it', async () => {
  const { fetch } = createSandbox();
  const address = `${host}/messaging/files/1/voice.m4a`;
  await fetch(address, { method: 'PUT', body: new Uint8Array([1, 2, 3, 4]) });
  const reply = await fetch(address, { headers: { Range: 'bytes=0-1' } });
  expect([reply.status, reply.headers.get('Content-Range')]).toEqual([206, 'bytes 0-1/4']);
  expect(reply.headers.get('Content-Type')).toBe('audio/mp4');
  expect([...new Uint8Array(await reply.arrayBuffer())]).toEqual([1, 2]);
});
