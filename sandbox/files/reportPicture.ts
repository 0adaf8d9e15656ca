import { toYuanWithFen } from 'kovan-util/money';
import { weekBefore } from '../areas/messages/week';
import type { World } from '../world';

/** Returns the poster of a weekly report. */
export function reportPicture(world: World, path: string) {
  const [, venue, date = ''] = /(\d+)\/\w+-([\d-]{10})/.exec(path) ?? [];
  const { count, fen, newcomers } = weekBefore(world, Number(venue), date);
  const figures = [
    ['订场', count, '单'],
    ['收入', toYuanWithFen(fen), '元'],
    ['新球友', newcomers, '人'],
  ];
  const columns = figures.map(
    ([label, value, unit], index) => `<g transform="translate(${130 + index * 204} 420)">
    <text font-size="40" font-weight="700" fill="#FFBC00">${value}<tspan font-size="24" fill="#B4B4B4"> ${unit}</tspan></text>
    <text y="56" font-size="28" fill="#fff">${label}</text>
  </g>`,
  );
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" width="668" height="668" viewBox="0 0 668 668" font-family="sans-serif" text-anchor="middle">
  <rect width="668" height="668" fill="#2C2C2C"/>
  <rect width="668" height="250" fill="#FFBC00"/>
  <text x="334" y="150" font-size="68" font-weight="700" fill="#1E1E1E">${path.includes('report_ai') ? 'AI营业周报' : '场馆经营周报'}</text>
  ${columns.join('')}
  <text x="334" y="610" font-size="26" fill="#B4B4B4">Kovan 场馆管家</text>
</svg>`,
    { headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' } },
  );
}
