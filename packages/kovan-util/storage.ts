import { keyValue } from 'kovan-platform/keyValue';
import { Failure } from './failure';

const defaultId = 'kovan';
const maxItems = 10_000;
const maxEvictions = 10;

/** Keys that the app can't do without. They are never evicted to free space. */
const protectedKeys = [
  'USERINFO',
  'loginIsMaster',
  'appEvent',
  'userAgreeAndPrivacyAgree',
  'localContact',
  'formerAlias',
  'useDebug',
];

/**
 * Whether the key belongs to the record of a request or payment whose outcome is unknown. Without this
 * record, the request could be sent twice.
 */
const isOutcomeRecord = (key: string) => /^(u\d+:sent |paid-)/.test(key);

/**
 * Whether the key belongs to a form or to documents that the user hasn't submitted yet. On a device that stays
 * full, every write evicts more items, so these would soon be gone.
 */
const isDraft = (key: string) =>
  /^u\d+:(application-|apply_temporary_data:|StadiumManageStadiumInfoPageCache|upgradepapers)/.test(key);

const itemName = (key: string, id: string) => `${key}|${id}`;
const keyOf = (item: string) => item.slice(0, item.lastIndexOf('|'));

/**
 * All items by name (`key|id`), oldest first. The value is `undefined` until the item has been read from the
 * device.
 */
let items: Map<string, { value: unknown } | undefined> | undefined;

/**
 * Writes and removals that haven't reached the device yet, or that failed. Until the app exits, reads use
 * them instead of the stored values. An entry without `value` is a removal.
 */
const pendingWrites = new Map<string, { value?: unknown }>();

async function loadItems() {
  if (!items) {
    const names = await keyValue.keys();
    items ??= new Map(names.filter((name) => name.includes('|')).map((name) => [name, undefined]));
  }
  return items;
}

/** Returns null if there is no value, or if an older version stored it in another format. */
function parse(text: string | null | undefined): unknown {
  if (text === null || text === undefined) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

async function read(item: string): Promise<unknown> {
  const pending = pendingWrites.get(item);
  if (pending) return structuredCopy(pending.value);
  const all = await loadItems();
  if (!all.has(item)) return null;
  const cached = all.get(item);
  if (cached) return structuredCopy(cached.value);
  const value = parse(await keyValue.get(item));
  if (all.has(item) && !all.get(item)) all.set(item, { value });
  return structuredCopy(value);
}

const structuredCopy = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.parse(JSON.stringify(value)) : value;

/**
 * Evicts the oldest item to free space, or returns false if there is none to evict. Items stored with an id,
 * such as messages, go first: they can be fetched again, while the others may exist only on this device. Items
 * with a pending write stay: a new one takes up no space on the device yet.
 */
async function evictOldest() {
  const all = await loadItems();
  const canEvict = (name: string) => {
    const key = keyOf(name);
    return !(pendingWrites.has(name) || protectedKeys.includes(key) || isOutcomeRecord(key) || isDraft(key));
  };
  const names = [...all.keys()];
  const oldest =
    names.find((name) => !name.endsWith(`|${defaultId}`) && canEvict(name)) ?? names.find(canEvict);
  if (!oldest) return false;
  all.delete(oldest);
  await keyValue.remove(oldest);
  return true;
}

async function write(item: string, value: unknown) {
  const text = JSON.stringify(value ?? null);
  const entry = { value: JSON.parse(text) };
  pendingWrites.set(item, entry);
  const all = await loadItems();
  all.delete(item);
  all.set(item, entry);
  if (all.size > maxItems) await evictOldest();
  for (let evictions = 0; ; evictions++) {
    try {
      await keyValue.set(item, text);
      if (pendingWrites.get(item) === entry) pendingWrites.delete(item);
      return;
    } catch (cause) {
      // If the device is full, evict a few old items to make room. The limit keeps a device that can't write
      // at all from losing everything.
      if (evictions === maxEvictions || !(await evictOldest())) throw Failure.from(cause);
    }
  }
}

/**
 * Returns the names of the matching items. If the device can't be read, returns those with pending writes, or
 * rejects if there are none.
 */
async function findItemNames(matches: (name: string) => boolean) {
  const pendingNames = [...pendingWrites.keys()].filter(matches);
  const names = await loadItems().then(
    (all) => [...all.keys()].filter(matches),
    (cause) => (pendingNames.length ? [] : Promise.reject(cause)),
  );
  return [...new Set([...names, ...pendingNames])].filter((name) => !isRemoved(name));
}

const isRemoved = (name: string) => pendingWrites.has(name) && pendingWrites.get(name)!.value === undefined;

const itemNamesOf = (key: string) => findItemNames((name) => keyOf(name) === key);

async function get<T = any>(key: string): Promise<T | null> {
  try {
    const [first] = await itemNamesOf(key);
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

const set = (key: string, value?: unknown, id = defaultId) => write(itemName(key, id), value);

async function removeItems(names: string[]) {
  const removed = {};
  for (const name of names) {
    items?.delete(name);
    pendingWrites.set(name, removed);
  }
  for (const name of names) {
    await keyValue.remove(name);
    if (pendingWrites.get(name) === removed) pendingWrites.delete(name);
  }
}

/**
 * Like `get`, but reads the value from the device again, because another browser tab may have changed or
 * removed it.
 */
async function getAnew<T = any>(key: string): Promise<T | null> {
  const item = itemName(key, defaultId);
  if (!pendingWrites.has(item)) {
    const all = await loadItems();
    const text = await keyValue.get(item);
    if (text === null) all.delete(item);
    else all.set(item, { value: parse(text) });
  }
  return get<T>(key);
}

/** The app's persistent key-value store. A key can hold several items, each with its own id. */
export const storage = {
  set,
  save: set,
  get,
  getAnew,
  getWithDefault,
  getIds: async (key: string) => (await itemNamesOf(key)).map((name) => name.slice(key.length + 1)),
  remove: (key: string, id = defaultId) => removeItems([itemName(key, id)]),
  async clear(key: string) {
    try {
      await removeItems(await itemNamesOf(key));
    } catch {
      // Items that can't be removed from the device stay hidden until the app exits.
    }
  },
  /** Removes the items with this id from all keys. */
  async clearId(id: string) {
    try {
      await removeItems(await findItemNames((name) => name.endsWith(`|${id}`)));
    } catch {
      // See `clear`.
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
  /** For tests: clears everything kept in memory, as restarting the app does. */
  forget() {
    items = undefined;
    pendingWrites.clear();
  },
};
