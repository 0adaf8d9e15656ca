import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { posters } from '../data/posters';
import type { World } from '../world';
import { qrSquares } from './qrPicture';

const drawings = join(__dirname, '../../packages/kovan-icon/art/sources');

/** Returns the app's own drawings as SVG symbols, which the posters' scenes use by name. */
async function symbols() {
  const names = await readdir(drawings);
  return (await Promise.all(names.map((name) => readFile(join(drawings, name), 'utf8')))).join('');
}

/** Returns one of the platform's posters, with the venue's name, its address and a QR code. */
export async function posterPicture(world: World, stadium_id: string, poster_id: string) {
  const venue = world.venue(stadium_id);
  const poster = posters.find(({ id }) => id === Number(poster_id));
  if (!venue || !poster) return new Response('', { status: 404 });
  const { title, lead, ground, ink, scene } = poster;
  const lines = title.map((line, at) => `<tspan x="48" dy="${at && 88}">${line}</tspan>`);
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="1776" viewBox="0 0 600 888" font-family="sans-serif">
  <defs>${await symbols()}</defs>
  <rect width="600" height="888" fill="${ground}"/>
  ${scene}
  <text y="126" font-size="72" font-weight="700" fill="${ink}">${lines.join('')}</text>
  <text x="48" y="${96 + 88 * title.length}" font-size="30" fill="${ink}">${lead}</text>
  <rect y="680" width="600" height="208" fill="#fff"/>
  <text x="48" y="756" font-size="34" font-weight="700" fill="#1E1E1E">${venue.name}</text>
  <text x="48" y="800" font-size="24" fill="#666">${venue.addr}</text>
  <text x="48" y="842" font-size="24" font-weight="700" fill="#A85400">扫码订场</text>
  <g transform="translate(400 708) scale(7.24)"><path d="${qrSquares}"/></g>
</svg>`,
    { headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' } },
  );
}
