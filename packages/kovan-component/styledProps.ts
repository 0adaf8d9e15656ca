import { type StyleProp, StyleSheet } from 'react-native';
import type { Rules } from './rules';

/**
 * Props that must be strings: Android crashes otherwise. A label that consists of digits may arrive as a
 * number.
 */
const labels = ['accessibilityLabel', 'aria-label'];

/** Turns the props in `rules` into a style, and passes on all others unchanged. The caller's `style` wins. */
export function styledProps<T extends object>(rules: Rules, props: Record<string, any>): T {
  const style = {};
  for (const name in rules) if (props[name]) rules[name](style, props[name], props);
  if (props.display === false) Object.assign(style, { display: 'none' });

  const nativeProps: Record<string, unknown> = {};
  for (const name in props) if (!(name in rules)) nativeProps[name] = props[name];
  for (const name of labels)
    if (typeof nativeProps[name] === 'number') nativeProps[name] = String(nativeProps[name]);
  nativeProps.style = Object.assign(style, StyleSheet.flatten(props.style as StyleProp<object>));
  return nativeProps as T;
}
