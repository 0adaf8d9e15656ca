/**
 * Adds functions from 2022 to older browsers. Without them, such a browser would show nothing but the robot of
 * the start screen.
 */
function addMissing(owner: object, functions: Record<string, (...args: any[]) => unknown>) {
  for (const [name, value] of Object.entries(functions))
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
}

function at(this: ArrayLike<unknown>, index: number) {
  return this[index < 0 ? this.length + index : index];
}

addMissing(Object, {
  hasOwn: (record: object, key: PropertyKey) => Boolean(Object.getOwnPropertyDescriptor(record, key)),
});
addMissing(String.prototype, { at });
addMissing(Array.prototype, {
  at,
  findLast(this: unknown[], test: (value: unknown, index: number) => unknown) {
    return this[this.findLastIndex(test)];
  },
  findLastIndex(this: unknown[], test: (value: unknown, index: number) => unknown) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index)) index--;
    return index;
  },
});
