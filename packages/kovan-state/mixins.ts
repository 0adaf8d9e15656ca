type Class<T = object> = new (...args: any[]) => T;

export interface Mixin {
  extend(base: Class<any>): Class<any>;
}

type MixinInstance<M> = M extends { extend(base: any): Class<infer I> } ? I : never;
type UnionToIntersection<U> = (U extends unknown ? (one: U) => void : never) extends (all: infer I) => void
  ? I
  : never;

/** Builds a store class from a base and mixins, each extending the previous one. */
export function extendMulti<B extends Class, M extends Mixin[]>(
  base: B,
  ...mixins: M
): Class<InstanceType<B> & UnionToIntersection<MixinInstance<M[number]>>> {
  return mixins.reduce<Class<any>>((extended, mixin) => mixin.extend(extended), base);
}

/** Adds the members of the mixins to the class's prototype, so that every instance has them. */
export function composeMulti<B extends Class>(target: B, ...mixins: object[]): B {
  for (const mixin of mixins) {
    for (const [name, descriptor] of Object.entries(Object.getOwnPropertyDescriptors(mixin)))
      Object.defineProperty(target.prototype, name, { ...descriptor, enumerable: false });
  }
  return target;
}
