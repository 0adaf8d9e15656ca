import { Parser } from 'htmlparser2';
import type { TextStyle } from 'react-native';
import { styleOf } from './style';

export interface HtmlElement {
  tag: string;
  style?: TextStyle;
  /** Of links. */
  href?: string;
  /** Of pictures. */
  src?: string;
  children: HtmlNode[];
}

export type HtmlNode = string | HtmlElement;

const inline = ['span', 'font', 'b', 'strong', 'i', 'em', 'u', 's', 'del', 'a', 'br'];
const blocks =
  'p div h1 h2 h3 h4 h5 h6 ul ol li blockquote hr img table tbody thead tr td th section article'.split(' ');

/** All that is drawn. The content of any other tag stands in its place; attributes are chosen below. */
const drawn = new Set([...inline, ...blocks]);
const dropped = new Set(
  'script style head title iframe object embed svg noscript template select'.split(' '),
);

/** Editors put pictures and paragraphs into texts too: what holds a box is one. */
export const isBlock = (node: HtmlNode): boolean =>
  typeof node !== 'string' && (blocks.includes(node.tag) || node.children.some(isBlock));

const allowed = (address: string | undefined, schemes: RegExp) => {
  const trimmed = address?.trim() ?? '';
  return schemes.test(trimmed) ? trimmed : undefined;
};

/** Reads a text of the servers into the few elements that the app draws: no scripts, handlers or script links. */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: 'div', children: [] };
  const open: HtmlElement[] = [root];
  let skipping = 0;
  const parser = new Parser({
    onopentag(tag, { style, color, href, src }) {
      if (dropped.has(tag)) skipping += 1;
      if (skipping || !drawn.has(tag)) return;
      const element: HtmlElement = { tag, children: [] };
      const look = styleOf(style, color);
      if (look) element.style = look;
      if (tag === 'a') element.href = allowed(href, /^(https?:\/\/|tel:)/i);
      if (tag === 'img') element.src = allowed(src, /^https?:\/\//i);
      open.at(-1)!.children.push(element);
      open.push(element);
    },
    ontext(text) {
      if (skipping) return;
      const { children } = open.at(-1)!;
      const before = typeof children.at(-1) === 'string' ? children.pop() : '';
      children.push(`${before}${text}`.replace(/[ \t\r\n]+/g, ' '));
    },
    onclosetag(tag) {
      if (dropped.has(tag)) skipping -= 1;
      else if (!skipping && drawn.has(tag)) open.pop();
    },
  });
  parser.end(html);
  return root.children;
}
