import { Parser } from 'htmlparser2';
import type { TextStyle } from 'react-native';
import { styleOf } from './style';

export interface HtmlElement {
  tag: string;
  style?: TextStyle;
  href?: string;
  src?: string;
  children: HtmlNode[];
}

export type HtmlNode = string | HtmlElement;

const inline = ['span', 'font', 'b', 'strong', 'i', 'em', 'u', 's', 'del', 'a', 'br'];
const blocks =
  'p div h1 h2 h3 h4 h5 h6 ul ol li blockquote hr img table tbody thead tr td th section article'.split(' ');

/**
 * Tags that are drawn. Tags in `dropped` are removed with their content; any other tag is replaced by its
 * content. `parseHtml` decides which attributes are kept.
 */
const drawnTags = new Set([...inline, ...blocks]);
const dropped = new Set(
  'script style head title iframe object embed svg noscript template select'.split(' '),
);

/**
 * Whether a node is drawn as a block. This includes inline elements that contain a block, because HTML
 * editors put images and paragraphs into those too.
 */
export const isBlock = (node: HtmlNode): boolean =>
  typeof node !== 'string' && (blocks.includes(node.tag) || node.children.some(isBlock));

const allowedUrl = (address: string | undefined, schemes: RegExp) => {
  const trimmed = address?.trim() ?? '';
  return schemes.test(trimmed) ? trimmed : undefined;
};

/**
 * Parses HTML from the servers, and keeps only the few elements that the app draws. Scripts, event handlers
 * and `javascript:` links are removed.
 */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: 'div', children: [] };
  const open: HtmlElement[] = [root];
  let skipDepth = 0;
  const parser = new Parser({
    onopentag(tag, { style, color, href, src }) {
      if (dropped.has(tag)) skipDepth += 1;
      if (skipDepth || !drawnTags.has(tag)) return;
      const element: HtmlElement = { tag, children: [] };
      const inlineStyle = styleOf(style, color);
      if (inlineStyle) element.style = inlineStyle;
      if (tag === 'a') element.href = allowedUrl(href, /^(https?:\/\/|tel:)/i);
      if (tag === 'img') element.src = allowedUrl(src, /^https?:\/\//i);
      open.at(-1)!.children.push(element);
      open.push(element);
    },
    ontext(text) {
      if (skipDepth) return;
      const { children } = open.at(-1)!;
      const before = typeof children.at(-1) === 'string' ? children.pop() : '';
      children.push(`${before}${text}`.replace(/[ \t\r\n]+/g, ' '));
    },
    onclosetag(tag) {
      if (dropped.has(tag)) skipDepth -= 1;
      else if (!skipDepth && drawnTags.has(tag)) open.pop();
    },
  });
  parser.end(html);
  return root.children;
}
