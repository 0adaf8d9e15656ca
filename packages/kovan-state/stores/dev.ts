import { now } from 'kovan-util/clock';
import { maskSecrets } from 'kovan-util/mask';
import { observable, observableShallow } from 'mobx';
import { Base } from '../Base';
import { safeStorage } from '../userVenueStorage';

declare module '../rootStore' {
  interface Stores {
    dev: DevStore;
  }
}

export interface TraceEntry {
  time: string;
  label: string;
  value: unknown;
}

const maxEntries = 500;

/** A log of what the app did recently, for debugging on a phone. */
export class DevStore extends Base {
  @observableShallow accessor entries: TraceEntry[] = [];
  @observable accessor use_debug = false;

  add(label: string | object, value?: unknown) {
    const [name, given] = typeof label === 'string' ? [label, value] : ['', label];
    this.addMasked(name, maskSecrets(given));
  }

  /**
   * Adds a value whose secrets are already masked: masking them again would copy long responses a second
   * time.
   */
  addMasked(label: string, value: unknown) {
    this.entries.push({ time: now().format('HH:mm:ss'), label, value });
    if (this.entries.length > maxEntries) this.entries.splice(0, this.entries.length - maxEntries);
  }

  async restore() {
    this.use_debug = Boolean(await safeStorage.get('useDebug', false));
  }

  async toggleDebug() {
    this.use_debug = !this.use_debug;
    await safeStorage.set('useDebug', this.use_debug);
  }

  resetUser() {
    this.entries = [];
  }
}
