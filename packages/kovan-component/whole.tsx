/** A name that never breaks in two. */
export const whole = (name: string, _place: number) => [...name].join('\u2060');
