import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { type Gradient, gradientStyle } from './gradient';

type Style = Record<string, unknown>;

type Rule = (style: Style, value: any, props: Record<string, any>) => void;

/**
 * Maps each prop to a function that sets its style. The functions run in the order of the keys, so later ones
 * override earlier ones.
 */
export type Rules = Record<string, Rule>;

const put =
  (key: string, fixed?: unknown): Rule =>
  (style, value) => {
    style[key] = fixed ?? value;
  };
const horizontal =
  (alignment: string): Rule =>
  (style, _, { row }) => {
    style[row ? 'justifyContent' : 'alignItems'] = alignment;
  };
const vertical =
  (alignment: string): Rule =>
  (style, _, { row }) => {
    style[row ? 'alignItems' : 'justifyContent'] = alignment;
  };
const sized =
  (...keys: string[]): Rule =>
  (style, value) => {
    for (const key of keys) style[key] = typeof value === 'number' ? getSize(value) : value;
  };
const colored =
  (key: string): Rule =>
  (style, value: Color) => {
    style[key] = colorOf(value);
  };
const numeric =
  (rule: Rule): Rule =>
  (style, value, props) => {
    if (typeof value === 'number') rule(style, value, props);
  };

const wraps = ['wrap', 'nowrap', 'wrap-reverse'];

const layoutRules: Rules = {
  row: put('flexDirection', 'row'),
  left: horizontal('flex-start'),
  right: horizontal('flex-end'),
  top: vertical('flex-start'),
  bottom: vertical('flex-end'),
  spread: put('justifyContent', 'space-between'),
  centerH: horizontal('center'),
  centerV: vertical('center'),
  center: (style) => {
    style.justifyContent = 'center';
    style.alignItems = 'center';
  },
  wrap: (style, value) => {
    style.flexWrap = wraps.includes(value) ? value : 'wrap';
  },
  display: (style, value) => {
    if (value === true || value === 'flex') style.display = 'flex';
    if (value === 'none') style.display = 'none';
  },
  flex: (style, value) => {
    style.flex = typeof value === 'number' ? value : 1;
  },
  full: put('width', '100%'),
  borderRadius: numeric(sized('borderRadius')),
  width: sized('width'),
  height: sized('height'),
  padding: sized('padding'),
  margin: sized('margin'),
};

/**
 * Props for `press`. Their rules do nothing: they only keep these props from being passed on to the React
 * Native view.
 */
const pressRules = Object.fromEntries(
  'onPress navigation to params beforeCallback afterCallback action actionParams path'
    .split(' ')
    .map((name) => [name, () => {}]),
);

export const boxRules: Rules = {
  ...layoutRules,
  ...pressRules,
  bcolor: colored('borderColor'),
  blcolor: colored('borderLeftColor'),
  brcolor: colored('borderRightColor'),
  bbcolor: colored('borderBottomColor'),
  color: colored('backgroundColor'),
  overflow: put('overflow'),
  gradient: (style, value: Gradient) => {
    Object.assign(style, gradientStyle(value));
  },
};

export const imageRules: Rules = {
  ...layoutRules,
  size: numeric(sized('width', 'height')),
  color: colored('backgroundColor'),
  overflow: put('overflow'),
};

const families: Record<string, string> = {
  'DINCondensed-Bold': 'BarlowCondensed-SemiBold',
  'DINAlternate-Bold': 'BarlowCondensed-SemiBold',
};

export const textRules: Rules = {
  align: put('textAlign'),
  valign: put('textAlignVertical'),
  left: put('textAlign', 'left'),
  right: put('textAlign', 'right'),
  center: (style) => {
    style.textAlign = 'center';
    style.textAlignVertical = 'center';
  },
  top: put('textAlignVertical', 'top'),
  bottom: put('textAlignVertical', 'bottom'),
  underline: put('textDecorationLine', 'underline'),
  size: sized('fontSize'),
  bold: (style, value) => {
    style.fontWeight = typeof value === 'number' ? String(value) : 'bold';
  },
  family: (style, value) => {
    style.fontFamily = families[value] ?? value;
  },
  padding: sized('padding'),
  margin: sized('margin'),
  lineHeight: sized('lineHeight'),
  scaleLineHeight: (style, _, { family, lineHeight }) => {
    if (family === 'DINAlternate-Bold' && style.fontSize && !lineHeight) style.lineHeight = style.fontSize;
  },
  color: colored('color'),
};
