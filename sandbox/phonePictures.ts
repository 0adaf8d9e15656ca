/**
 * Converts the sandbox's SVG pictures to PNG for phones, which can't show SVG. Browsers say in `accept` that
 * they can.
 */
export async function svgToPng(reply: Response, accept = '') {
  const isSvg = reply.headers.get('Content-Type')?.startsWith('image/svg');
  if (!isSvg || accept.includes('svg')) return reply;
  const { renderAsync } = await import('@resvg/resvg-js');
  const picture = await renderAsync(await reply.text());
  const headers = new Headers(reply.headers);
  headers.set('Content-Type', 'image/png');
  return new Response(new Uint8Array(picture.asPng()), { headers });
}
