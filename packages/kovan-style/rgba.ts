const hexColor = /^#(?:[\da-f]{3}|[\da-f]{6})$/i;

function channels(hex: string) {
  if (!hexColor.test(hex)) throw new Error(`${hex} is invalid hex color`);
  const digits = hex.length === 4 ? hex.replace(/[\da-f]/gi, '$&$&') : hex;
  return [1, 3, 5].map((at) => Number.parseInt(digits.slice(at, at + 2), 16));
}

export function rgba(hex: string, alpha: number): string;
export function rgba(red: number, green: number, blue: number, alpha: number): string;
export function rgba(...values: (string | number)[]) {
  if (values.length !== 2 && values.length !== 4)
    throw new Error('rgba can work with either 2 or 4 arguments');
  const alpha = values.at(-1);
  const colors = values.length === 2 ? channels(String(values[0])) : values.slice(0, 3);
  for (const color of colors) {
    if (!(typeof color === 'number' && color >= 0 && color <= 255))
      throw new Error(`${color} is invalid rgb code, please use number between 0-255`);
  }
  return `rgba(${colors.join(', ')}, ${alpha})`;
}
