const palette = ['#e67e22', '#2ecc71', '#3498db', '#8e44ad', '#e74c3c', '#1abc9c', '#2c3e50'];

/** Returns the initials of a name's first two words. */
export const initialsOf = (name: string) =>
  name
    .trim()
    .toUpperCase()
    .split(' ')
    .slice(0, 2)
    .map((word) => [...word][0] ?? '')
    .join('');

/** Returns the background colour for a name's initials, which is always the same for the same name. */
export function colorOfName(name: string) {
  let sum = 0;
  for (let at = 0; at < name.length; at++) sum += name.charCodeAt(at);
  return palette[sum % palette.length]!;
}
