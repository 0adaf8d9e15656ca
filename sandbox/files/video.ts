import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

/** A whole file, or the part that was asked for: without parts a player can't jump, and an iPhone plays nothing. */
export function played({ headers }: Request, file: Uint8Array<ArrayBuffer>, type: string) {
  const own = { 'Content-Type': type, 'Accept-Ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.get('Range') ?? '') ?? [];
  if (!from) return new Response(file, { headers: own });
  const end = Math.min(Number(to || file.length), file.length - 1);
  return new Response(file.slice(Number(from), end + 1), {
    status: 206,
    headers: { ...own, 'Content-Range': `bytes ${from}-${end}/${file.length}` },
  });
}

/** In the place of every video that nobody has uploaded here: six seconds of somebody who reads a text aloud. */
export const video = async (request: Request) =>
  played(request, new Uint8Array(await readFile(join(__dirname, 'video.mp4'))), 'video/mp4');
