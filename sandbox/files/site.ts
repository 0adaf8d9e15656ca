import { endOfPageScript } from 'kovan-component/endOfPage';
import { pages } from '../data/pages';

const html = (title: string, body: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; padding: 24px 16px 40px; font: 15px/1.8 system-ui, sans-serif; color: #1e1e1e; background: #fff }
  h1 { margin: 0 0 16px; font-size: 20px; text-align: center } h2 { margin: 24px 0 8px; font-size: 16px }
  p { margin: 0 0 8px; text-indent: 2em }
</style>
<h1>${title}</h1>
${body}
<script>${endOfPageScript}</script>
</html>`;

const numerals = '一二三四五六七八九';

/**
 * Returns a page of the platform's website. Only the file name in the path matters: all versions show the
 * same page.
 */
export function site(path: string) {
  const name = path
    .split('/')
    .pop()!
    .replace(/\.html$/, '');
  const found = Object.hasOwn(pages, name) ? pages[name] : undefined;
  const body = found?.[1]
    .map(([heading, ...texts], index) => {
      const paragraphs = texts.map((text) => `<p>${text}</p>`).join('\n');
      return `<h2>${numerals[index]}、${heading}</h2>\n${paragraphs}`;
    })
    .join('\n');
  return new Response(found ? html(found[0], body!) : html('没有这个页面', ''), {
    status: found ? 200 : 404,
    headers: { 'Content-Type': 'text/html; charset=utf-8' },
  });
}
