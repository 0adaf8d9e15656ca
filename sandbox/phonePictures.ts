/** The sandbox draws some pictures as SVG, which a browser's pages say they take. A phone shows none: it gets dots. */
export async function drawn(reply: Response, accept = '') {
  const isDrawing = reply.headers.get('Content-Type')?.startsWith('image/svg');
  if (!isDrawing || accept.includes('svg')) return reply;
  const { renderAsync } = await import('@resvg/resvg-js');
  const picture = await renderAsync(await reply.text());
  const headers = new Headers(reply.headers);
  headers.set('Content-Type', 'image/png');
  return new Response(new Uint8Array(picture.asPng()), { headers });
}
