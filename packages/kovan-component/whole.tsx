/** Joins the characters of a name with invisible word joiners, so that no line break can split it. */
export const whole = (name: string, _index: number) => [...name].join('\u2060');
