import { storage } from 'kovan-util/storage';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    storage: StorageStore;
  }
}

type Kind = 'null' | 'object' | 'array' | 'bool' | 'string' | 'number';

const readers: Record<Kind, (value: any) => any> = {
  null: (value) => value,
  object: (value) => value,
  array: (value) => (Array.isArray(value) ? value : []),
  bool: Boolean,
  string: (value) => (typeof value === 'string' ? value : ''),
  number: (value) => Number(value) || 0,
};

/**
 * The device's storage, for stores and screens. By default, each signed-in user has their own values. If
 * `scoped` is false, as in the methods that end in `Without`, all users share them.
 */
export class StorageStore extends Base {
  set(key: string, value: unknown = null, scoped = true) {
    return storage.set(scoped ? this.getKey(key) : key, value).catch(() => {});
  }
  save(key: string, value: unknown = null, scoped = true) {
    return this.set(key, value, scoped);
  }
  setWithout(key: string, value: unknown = null) {
    return this.set(key, value, false);
  }
  saveWithout(key: string, value: unknown = null) {
    return this.set(key, value, false);
  }

  /**
   * Resolves to the stored value. If there is none, resolves to the empty value of `type`, such as '' or 0:
   * `fallback` is used only if reading fails.
   */
  async getData(key: string, fallback?: any, type: Kind = 'string', scoped = true): Promise<any> {
    try {
      return readers[type](await storage.get(scoped ? this.getKey(key) : key));
    } catch {
      return fallback;
    }
  }

  getString(key: string, fallback?: string, scoped = true): Promise<string> {
    return this.getData(key, fallback, 'string', scoped);
  }
  getNumber(key: string, fallback?: number, scoped = true): Promise<number> {
    return this.getData(key, fallback, 'number', scoped);
  }
  getBool(key: string, fallback?: boolean, scoped = true): Promise<boolean> {
    return this.getData(key, fallback, 'bool', scoped);
  }
  getArray<T = any>(key: string, fallback?: T[], scoped = true): Promise<T[]> {
    return this.getData(key, fallback, 'array', scoped);
  }
  getObject<T = any>(key: string, fallback?: T, scoped = true): Promise<T> {
    return this.getData(key, fallback, 'object', scoped);
  }

  getStringWithout(key: string, fallback?: string) {
    return this.getString(key, fallback, false);
  }
  getNumberWithout(key: string, fallback?: number) {
    return this.getNumber(key, fallback, false);
  }
  getBoolWithout(key: string, fallback?: boolean) {
    return this.getBool(key, fallback, false);
  }
  getArrayWithout<T = any>(key: string, fallback?: T[]) {
    return this.getArray<T>(key, fallback, false);
  }
  getObjectWithout<T = any>(key: string, fallback?: T) {
    return this.getObject<T>(key, fallback, false);
  }
}
