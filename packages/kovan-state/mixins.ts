type Class<T = object> = new (...args: any[]) => T;

export interface Mixin {
  extend(base: Class<any>): Class<any>;
}

/** A store class from a base and mixins, each extending the one before. */
export function extendMulti<B extends Class>(base: B, ...mixins: Mixin[]): B {
  return mixins.reduce<Class<any>>((extended, mixin) => mixin.extend(extended), base) as B;
}

/** Puts the operations of the mixins on the class, so that every instance has them. */
export function composeMulti<B extends Class>(target: B, ...mixins: object[]): B {
  for (const mixin of mixins) {
    for (const [name, descriptor] of Object.entries(Object.getOwnPropertyDescriptors(mixin)))
      Object.defineProperty(target.prototype, name, { ...descriptor, enumerable: false });
  }
  return target;
}
