import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

function drawingFor(path: string) {
  if (/\/user\/|avatar/.test(path)) return 'person';
  if (/courts|_list/.test(path)) return 'courts';
  return /facade|licence|identity-card/.exec(path)?.[0] ?? 'hall';
}

/**
 * Returns a placeholder for an image that was never uploaded to the sandbox: a person, a document or a view
 * of a venue.
 */
export async function picture(path: string) {
  if (path.includes('deleted')) return new Response(null, { status: 404 });
  const file = await readFile(join(__dirname, 'pictures', `${drawingFor(path)}.webp`));
  return new Response(new Uint8Array(file), { headers: { 'Content-Type': 'image/webp' } });
}
