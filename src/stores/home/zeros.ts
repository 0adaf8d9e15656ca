type Words<T extends string> = T extends `${infer Word} ${infer Rest}` ? Word | Words<Rest> : T;

/** Returns a record with the value 0 for each of the space-separated names. */
export const zeros = <T extends string>(names: T) =>
  Object.fromEntries(names.split(' ').map((name) => [name, 0])) as Record<Words<T>, number>;
