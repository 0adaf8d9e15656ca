import { links } from 'kovan-platform/links';
import { rootStore } from 'kovan-state/rootStore';
import { getSize } from 'kovan-style/style';
import { Fragment, memo, type ReactNode, useMemo } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Container } from '../layout';
import { HtmlImage } from './HtmlImage';
import { type HtmlElement, type HtmlNode, isBlock, parseHtml } from './parse';

type Styles = Record<string, TextStyle>;

const bold: TextStyle = { fontWeight: 'bold' };
const heading = (size: number): TextStyle => ({
  ...bold,
  fontSize: getSize(size),
  lineHeight: getSize(size * 1.5),
});
const struck: TextStyle = { textDecorationLine: 'line-through' };

const defaultStyles: Styles = {
  b: bold,
  strong: bold,
  th: bold,
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  s: struck,
  del: struck,
  a: { color: '#008CFE' },
  h1: heading(40),
  h2: heading(36),
  h3: heading(32),
  h4: heading(30),
  h5: heading(28),
  h6: heading(28),
};

const baseTextStyle: TextStyle = { fontSize: getSize(28), lineHeight: getSize(42), color: '#1e1e1e' };
const rule = { height: StyleSheet.hairlineWidth, backgroundColor: '#DCDCDC', marginVertical: getSize(16) };
const indented = { paddingLeft: getSize(24) };
const cell = { flex: 1, paddingRight: getSize(8) };
const row = { flexDirection: 'row' } as const;

function openLink(href: string) {
  if (href.startsWith('http')) rootStore.nav.navigate('Web', { url: href });
  else void links.open(href);
}

/**
 * Returns the text style for an element's content. This includes the inherited style, because views don't
 * pass text styles on to the text inside them.
 */
function textStyleOf(element: HtmlElement, inherited: TextStyle, styles: Styles): TextStyle {
  return { ...inherited, ...defaultStyles[element.tag], ...styles[element.tag], ...element.style };
}

function drawInline(node: HtmlNode, key: number, styles: Styles): ReactNode {
  if (typeof node === 'string') return node;
  const { tag, href, children } = node;
  if (tag === 'br') return '\n';
  return (
    <Text
      key={key}
      style={textStyleOf(node, {}, styles)}
      {...(href && { onPress: () => openLink(href), accessibilityRole: 'link' })}
    >
      {children.map((child, index) => drawInline(child, index, styles))}
    </Text>
  );
}

const isEmpty = (run: HtmlNode[]) => run.every((node) => node === ' ' || node === '');

/** Groups the inline nodes between two blocks, so that they are rendered as a single `Text`. */
function groupInline(nodes: HtmlNode[]): (HtmlNode[] | HtmlElement)[] {
  const runs: (HtmlNode[] | HtmlElement)[] = [];
  for (const node of nodes) {
    const last = runs.at(-1);
    if (isBlock(node)) runs.push(node as HtmlElement);
    else if (Array.isArray(last)) last.push(node);
    else runs.push([node]);
  }
  return runs.filter((run) => !Array.isArray(run) || !isEmpty(run));
}

function drawBlock(element: HtmlElement, key: number, inherited: TextStyle, styles: Styles, mark = '') {
  const { tag, href, src, children } = element;
  if (tag === 'hr') return <View key={key} style={rule} />;
  if (tag === 'img') return src ? <HtmlImage key={key} src={src} /> : null;
  const style = textStyleOf(element, inherited, styles);
  const listed = tag === 'ul' || tag === 'ol';
  const box = (listed && indented) || (tag === 'tr' && row) || (/^t[dh]$/.test(tag) && cell) || undefined;
  const link = href && ({ onPress: () => openLink(href), accessibilityRole: 'link' } as const);
  return (
    <Container key={key} style={box} {...link}>
      {drawAll(mark ? [mark, ...children] : children, style, styles, listed ? tag : undefined)}
    </Container>
  );
}

function drawAll(nodes: HtmlNode[], inherited: TextStyle, styles: Styles, list?: string): ReactNode {
  let number = 0;
  return groupInline(nodes).map((run, key) => {
    if (!Array.isArray(run)) {
      const mark = list && run.tag === 'li' ? (list === 'ol' ? `${++number}. ` : '· ') : '';
      return drawBlock(run, key, inherited, styles, mark);
    }
    return (
      <Text key={key} style={inherited}>
        {run.map((node, index) => (
          <Fragment key={index}>{drawInline(node, index, styles)}</Fragment>
        ))}
      </Text>
    );
  });
}

export interface HtmlTextProps {
  html?: string;
  /** Text styles by tag name. Their sizes are in screen units. */
  tagsStyles?: Styles;
}

const none: Styles = {};

/** Renders HTML as native text and images, without gaps between paragraphs. */
export default memo(({ html = '', tagsStyles = none }: HtmlTextProps) => {
  const nodes = useMemo(() => parseHtml(html), [html]);
  return <View>{drawAll(nodes, baseTextStyle, tagsStyles)}</View>;
});
