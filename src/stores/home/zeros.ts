type Words<T extends string> = T extends `${infer Word} ${infer Rest}` ? Word | Words<Rest> : T;

/** A record whose figures, named in one text, are all 0. */
export const zeros = <T extends string>(names: T) =>
  Object.fromEntries(names.split(' ').map((name) => [name, 0])) as Record<Words<T>, number>;
