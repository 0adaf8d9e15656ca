const digits = '零一二三四五六七八九';
const places = ['千', '百', '十', ''];
const sections = ['', '万', '亿', '万亿', '亿亿'];

/**
 * Converts a group of four digits to Chinese numerals. Leaves out the zeros at its end; `numToChinese` merges
 * the others.
 */
const readGroup = (group: string) =>
  [...group]
    .map((digit, at) => (digit === '0' ? '零' : digits[Number(digit)] + places[at]))
    .join('')
    .replace(/零+$/, '');

/** Writes a whole number in Chinese numerals: 105 is 一百零五, and 10 is 一十. */
export function numToChinese(value: number): string {
  const text = String(value);
  const groups = text.padStart(Math.ceil(text.length / 4) * 4, '0').match(/\d{4}/g) ?? [];
  const read = groups.map((group, at) =>
    Number(group) ? readGroup(group) + sections[groups.length - 1 - at] : '零',
  );
  return (
    read
      .join('')
      .replace(/零+/g, '零')
      .replace(/^零|零$/g, '') || '零'
  );
}
