export interface TextRun {
  text: string;
  color?: string;
  /** Whether the text gets the `textDecorationLine` of the server's style, such as an underline. */
  isDecorated?: boolean;
}

/** Matches the "-" before a colour. A "-" before a number is a minus sign. */
const colorSeparator = /-(?![\d.¥￥])/;

/**
 * Splits a value with placeholders into runs of text: "合计@元;12-#E94621" gives 合计, 12 in the colour #E94621,
 * and 元. If the placeholder is "*" instead of "@", the inserted runs are also decorated.
 */
export function parseTextRuns(value: string): TextRun[] {
  const placeholder = value.includes(';') && ['@', '*'].find((sign) => value.includes(sign));
  if (!placeholder) return [{ text: value }];
  const [template, ...runs] = value.split(';');
  return template
    .split(placeholder)
    .flatMap((plain, index): TextRun[] => {
      const [text, color] = (runs[index] ?? '').split(colorSeparator);
      return [{ text: plain }, { text, color, isDecorated: placeholder === '*' }];
    })
    .filter(({ text }) => text);
}
