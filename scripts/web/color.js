import { processColor } from 'react-native';

/** Replaces the package `color` for the navigator, which only reads and changes a colour's opacity. */
export default function Color(text) {
  const argb = Number(processColor(text));
  const withAlpha = (alpha) => {
    const string = () => `rgba(${(argb >> 16) & 255}, ${(argb >> 8) & 255}, ${argb & 255}, ${alpha})`;
    return { string, toString: string };
  };
  return { alpha: (alpha) => (alpha === undefined ? (argb >>> 24) / 255 : withAlpha(alpha)) };
}
