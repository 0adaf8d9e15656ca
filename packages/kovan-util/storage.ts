import { keyValue } from 'kovan-platform/keyValue';
import { Failure } from './failure';

const defaultId = 'kovan';
const maxItems = 10_000;
const maxDropped = 10;

/** What the app can't do without is never given up for room. */
const keep = [
  'USERINFO',
  'loginIsMaster',
  'appEvent',
  'userAgreeAndPrivacyAgree',
  'localContact',
  'formerAlias',
  'useDebug',
];

/** What was sent or paid without a clear answer: without its note it would go out twice. */
const isNote = (key: string) => /^(u\d+:sent |paid-)/.test(key);

const itemKey = (key: string, id: string) => `${key}|${id}`;
const keyOf = (item: string) => item.slice(0, item.lastIndexOf('|'));

/** Every item by its name, oldest first; `undefined` stands for one that hasn't been read yet. */
let items: Map<string, { value: unknown } | undefined> | undefined;

/** What differs on the device, or still does: it holds until the app ends. Without a value it was removed. */
const unwritten = new Map<string, { value?: unknown }>();

async function known() {
  if (!items) {
    const names = await keyValue.keys();
    items ??= new Map(names.filter((name) => name.includes('|')).map((name) => [name, undefined]));
  }
  return items;
}

/** A value that an older version wrote in another way counts as nothing. */
function parse(text: string | null | undefined): unknown {
  if (text === null || text === undefined) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

async function read(item: string): Promise<unknown> {
  const held = unwritten.get(item);
  if (held) return structuredCopy(held.value);
  const all = await known();
  if (!all.has(item)) return null;
  const cached = all.get(item);
  if (cached) return structuredCopy(cached.value);
  const value = parse(await keyValue.get(item));
  if (all.has(item) && !all.get(item)) all.set(item, { value });
  return structuredCopy(value);
}

const structuredCopy = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.parse(JSON.stringify(value)) : value;

/** What has an id of its own, such as a message, can be had again. The rest may be known to this device alone. */
async function dropOldest(except: string) {
  const all = await known();
  const mayGo = (name: string) => name !== except && !keep.includes(keyOf(name)) && !isNote(keyOf(name));
  const names = [...all.keys()];
  const oldest = names.find((name) => !name.endsWith(`|${defaultId}`) && mayGo(name)) ?? names.find(mayGo);
  if (!oldest) return false;
  all.delete(oldest);
  unwritten.delete(oldest);
  await keyValue.remove(oldest);
  return true;
}

async function write(item: string, value: unknown) {
  const text = JSON.stringify(value ?? null);
  const held = { value: JSON.parse(text) };
  unwritten.set(item, held);
  const all = await known();
  all.delete(item);
  all.set(item, held);
  if (all.size > maxItems) await dropOldest(item);
  for (let dropped = 0; ; dropped++) {
    try {
      await keyValue.set(item, text);
      if (unwritten.get(item) === held) unwritten.delete(item);
      return;
    } catch (cause) {
      // A full device gives up a few old caches for the value; one that can't write at all must not lose them all.
      if (dropped === maxDropped || !(await dropOldest(item))) throw Failure.from(cause);
    }
  }
}

/** Where nothing can be read, what was written since the start still counts. */
async function itemsWhere(isIt: (name: string) => boolean) {
  const held = [...unwritten.keys()].filter(isIt);
  const names = await known().then(
    (all) => [...all.keys()].filter(isIt),
    (cause) => (held.length ? [] : Promise.reject(cause)),
  );
  return [...new Set([...names, ...held])].filter((name) => !isRemoved(name));
}

const isRemoved = (name: string) => unwritten.has(name) && unwritten.get(name)!.value === undefined;

const itemsOf = (key: string) => itemsWhere((name) => keyOf(name) === key);

async function get<T = any>(key: string): Promise<T | null> {
  try {
    const [first] = await itemsOf(key);
    return first === undefined ? null : ((await read(first)) as T | null);
  } catch (cause) {
    throw Failure.from(cause);
  }
}

async function getWithDefault<T>(key: string, fallback: T): Promise<T> {
  try {
    return (await get<T>(key)) ?? fallback;
  } catch {
    return fallback;
  }
}

const set = (key: string, value?: unknown, id = defaultId) => write(itemKey(key, id), value);

async function drop(names: string[]) {
  const removed = {};
  for (const name of names) {
    items?.delete(name);
    unwritten.set(name, removed);
  }
  for (const name of names) {
    await keyValue.remove(name);
    if (unwritten.get(name) === removed) unwritten.delete(name);
  }
}

/** As `get`, for what another tab of the browser may have written or removed since. */
async function getAnew<T = any>(key: string): Promise<T | null> {
  const item = itemKey(key, defaultId);
  if (!unwritten.has(item)) {
    const all = await known();
    const text = await keyValue.get(item);
    if (text === null) all.delete(item);
    else all.set(item, { value: parse(text) });
  }
  return get<T>(key);
}

/** The app's persistent key-value store: a key holds items, told apart by an id. */
export const storage = {
  set,
  save: set,
  get,
  getAnew,
  getWithDefault,
  getIds: async (key: string) => (await itemsOf(key)).map((name) => name.slice(key.length + 1)),
  remove: (key: string, id = defaultId) => drop([itemKey(key, id)]),
  async clear(key: string) {
    try {
      await drop(await itemsOf(key));
    } catch {
      // What can't be removed is not there for the app any more.
    }
  },
  /** Drops what was stored under that item id, whatever its key. */
  async clearId(id: string) {
    try {
      await drop(await itemsWhere((name) => name.endsWith(`|${id}`)));
    } catch {
      // As with `clear`.
    }
  },
  async add<T>(key: string, value: T, fallback: T[] = []): Promise<T[]> {
    const list = [...(await getWithDefault<T[]>(key, fallback)), value];
    await set(key, list);
    return list;
  },
  async addMapValue<T>(key: string, name: string, value: T, fallback: Record<string, T> = {}) {
    const map = { ...(await getWithDefault(key, fallback)), [name]: value };
    await set(key, map);
    return map;
  },
  async getSet(key: string, defaultValue: unknown, callback?: (old: any) => void) {
    const old = await getWithDefault<any>(key, null);
    await set(key, defaultValue);
    callback?.(old);
    return old;
  },
  /** Tests begin with what the device holds, as after a restart. */
  forget() {
    items = undefined;
    unwritten.clear();
  },
};
