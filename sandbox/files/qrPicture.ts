/** "KOVAN" as a QR code that can be scanned: a base-36 number for each row, a bit for each square. */
const rows =
  '18m0v mzi9 wod9 wpjx wrj1 mwjl 18prz sg twcy 99ym nobm 15odw eodk 40d 18lqo mukv wti1 wp0u wrfp mv97 18rmt'
    .split(' ')
    .map((row) => [...Number.parseInt(row, 36).toString(2).padStart(21, '0')]);

/** The SVG path of the dark squares. The code is 21 squares wide and high. */
export const qrSquares = rows
  .flatMap((row, y) => row.map((on, x) => (on === '1' ? `M${x},${y}h1v1h-1z` : '')))
  .join('');

export const qrPicture = () =>
  new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="-2 -2 25 25">
  <rect x="-2" y="-2" width="25" height="25" fill="#fff"/>
  <path d="${qrSquares}"/>
</svg>`,
    { headers: { 'Content-Type': 'image/svg+xml; charset=utf-8' } },
  );
