import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

/**
 * Returns the whole file, or only the requested range. Without ranges, video players can't seek, and iPhones
 * play no video at all.
 */
export function fileResponse({ headers }: Request, file: Uint8Array<ArrayBuffer>, type: string) {
  const commonHeaders = { 'Content-Type': type, 'Accept-Ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.get('Range') ?? '') ?? [];
  if (!from) return new Response(file, { headers: commonHeaders });
  const end = Math.min(Number(to || file.length), file.length - 1);
  return new Response(file.slice(Number(from), end + 1), {
    status: 206,
    headers: { ...commonHeaders, 'Content-Range': `bytes ${from}-${end}/${file.length}` },
  });
}

/**
 * Returns a placeholder for videos that were never uploaded to the sandbox: six seconds of a person who reads
 * a text aloud.
 */
export const video = async (request: Request) =>
  fileResponse(request, new Uint8Array(await readFile(join(__dirname, 'video.mp4'))), 'video/mp4');
