export interface Run {
  text: string;
  color?: string;
  /** Takes the decoration that the server's style names. */
  isMarked?: boolean;
}

/** The "-" in front of the colour. One that a number follows is a minus. */
const beforeColor = /-(?![\d.¥￥])/;

/** "合计@元;12-#E94621" is 合计, 12 in that colour, and 元. The mark "*" also decorates its runs. */
export function runsOf(value: string): Run[] {
  const mark = value.includes(';') && ['@', '*'].find((sign) => value.includes(sign));
  if (!mark) return [{ text: value }];
  const [template, ...runs] = value.split(';');
  return template
    .split(mark)
    .flatMap((plain, index): Run[] => {
      const [text, color] = (runs[index] ?? '').split(beforeColor);
      return [{ text: plain }, { text, color, isMarked: mark === '*' }];
    })
    .filter(({ text }) => text);
}
