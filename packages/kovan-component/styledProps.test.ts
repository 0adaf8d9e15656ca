import { Dimensions } from 'react-native';
import type { Rules } from './rules';

Dimensions.get = () => ({ width: 375, height: 812, scale: 2, fontScale: 1 });

const { boxRules, imageRules, textRules } = require('./rules') as typeof import('./rules');
const { styledProps } = require('./styledProps') as typeof import('./styledProps');

const cases: [Rules, object, object][] = [
  [boxRules, { row: true, right: true }, { flexDirection: 'row', justifyContent: 'flex-end' }],
  [boxRules, { right: true }, { alignItems: 'flex-end' }],
  [boxRules, { center: true, left: true }, { alignItems: 'center', justifyContent: 'center' }],
  [boxRules, { row: true, centerH: true, spread: true }, { flexDirection: 'row', justifyContent: 'center' }],
  [boxRules, { flex: 2 }, { flex: 2 }],
  [boxRules, { flex: true }, { flex: 1 }],
  [boxRules, { flex: 0, width: 0 }, {}],
  [boxRules, { full: true, width: 300 }, { width: 150 }],
  [boxRules, { width: '50%', display: false }, { width: '50%', display: 'none' }],
  [boxRules, { color: 'black', bcolor: '#000' }, { backgroundColor: '#1e1e1e', borderColor: '#000' }],
  [boxRules, { padding: 20, style: [{ padding: 1 }, { margin: 2 }] }, { padding: 1, margin: 2 }],
  [boxRules, { gradient: { colors: [] } }, {}],
  [
    boxRules,
    { gradient: { colors: ['red', 'blue'], horizontal: true } },
    { backgroundImage: 'linear-gradient(90deg, red 0.00%, blue 100.00%)' },
  ],
  [
    textRules,
    { bold: 600, family: 'DINCondensed-Bold' },
    { fontWeight: '600', fontFamily: 'BarlowCondensed-SemiBold' },
  ],
  [
    textRules,
    { bold: true, color: 'white', center: true, left: true },
    { fontWeight: 'bold', color: '#ffffff', textAlign: 'center', textAlignVertical: 'center' },
  ],
  [
    textRules,
    { family: 'DINAlternate-Bold', size: 30, scaleLineHeight: true },
    { fontFamily: 'BarlowCondensed-SemiBold', fontSize: 15, lineHeight: 15 },
  ],
  [imageRules, { size: 40 }, { width: 20, height: 20 }],
];

test.each(cases.map(([rules, props, style]) => [props, style, rules] as const))(
  'the props %j give the style %j',
  (props, style, rules) => {
    expect(styledProps(rules, props)).toEqual({ style });
  },
);

test('accessibility labels that are numbers are converted to strings', () => {
  const labels = { accessibilityLabel: 1, 'aria-label': 2 };
  expect(styledProps(boxRules, labels)).toMatchObject({ accessibilityLabel: '1', 'aria-label': '2' });
});
