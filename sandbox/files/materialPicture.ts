const [yellow, black, white] = ['#FFBC00', '#1E1E1E', '#fff'];

const text = (x: number, y: number, size: number, words: string, fill = black) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="700" text-anchor="middle" fill="${fill}">${words}</text>`;

const net = `<path d="M0,220H600M0,250H600M0,280H600" stroke="#B4B4B4" stroke-width="4"/>
  <path d="M0,200H600" stroke="${white}" stroke-width="16"/>`;

/** Returns a picture of a court with `thing` hanging at its net. */
const atNet = (thing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="300" font-family="sans-serif">
  <rect width="600" height="300" fill="#14794A"/>${net}${thing}</svg>`;

const pictures: Record<string, string> = {
  sign: atNet(
    `<rect x="410" y="60" width="130" height="130" rx="12" fill="${yellow}"/>${text(475, 156, 96, '8')}`,
  ),
  banner: atNet(
    `<rect x="40" y="90" width="320" height="90" fill="${yellow}"/>${text(200, 150, 40, '扫码订场')}`,
  ),
  stand: `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="640" font-family="sans-serif">
  <path d="M60,630L340,40M340,630L60,40" stroke="#8A8A8A" stroke-width="10"/>
  <rect x="60" y="20" width="280" height="560" fill="${black}"/>
  ${text(200, 130, 44, '羽毛球馆', yellow)}${text(200, 200, 32, '扫码订场', white)}
  <rect x="110" y="290" width="180" height="180" fill="${white}"/>
  <path d="M130,310h50v50h-50zM220,310h50v50h-50zM130,400h50v50h-50zM230,410h30v30h-30z" fill="${black}"/></svg>`,
};

/** Returns a picture of a printed material, in its place at the venue. */
export function materialPicture(path: string) {
  const picture = pictures[/([a-z]+)\.png/.exec(path)?.[1] ?? ''];
  return new Response(picture ?? '', {
    status: picture ? 200 : 404,
    headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' },
  });
}
