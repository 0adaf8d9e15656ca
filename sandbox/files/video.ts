import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

/** In the place of every video that nobody has uploaded here: six seconds of somebody who reads a text aloud. */
export async function video({ headers }: Request) {
  const file = new Uint8Array(await readFile(join(__dirname, 'video.mp4')));
  const own = { 'Content-Type': 'video/mp4', 'Accept-Ranges': 'bytes' };
  // Without its parts a player can't jump.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.get('Range') ?? '') ?? [];
  if (!from) return new Response(file, { headers: own });
  const end = Math.min(Number(to || file.length), file.length - 1);
  return new Response(file.slice(Number(from), end + 1), {
    status: 206,
    headers: { ...own, 'Content-Range': `bytes ${from}-${end}/${file.length}` },
  });
}
