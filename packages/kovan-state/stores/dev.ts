import { now } from 'kovan-util/clock';
import { maskSecrets } from 'kovan-util/mask';
import { observable, observableShallow } from 'mobx';
import { Base } from '../Base';
import { kept } from '../userVenueStorage';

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

/** What the app did lately, for whoever looks for a fault on a phone. */
export class DevStore extends Base {
  @observableShallow accessor entries: TraceEntry[] = [];
  @observable accessor use_debug = false;

  add(label: string | object, value?: unknown) {
    const [name, given] = typeof label === 'string' ? [label, value] : ['', label];
    this.addMasked(name, maskSecrets(given));
  }

  /** For what comes without secrets already: a long reply isn't copied a second time. */
  addMasked(label: string, value: unknown) {
    this.entries.push({ time: now().format('HH:mm:ss'), label, value });
    if (this.entries.length > maxEntries) this.entries.splice(0, this.entries.length - maxEntries);
  }

  async restore() {
    this.use_debug = Boolean(await kept.get('useDebug', false));
  }

  async toggleDebug() {
    this.use_debug = !this.use_debug;
    await kept.set('useDebug', this.use_debug);
  }

  resetUser() {
    this.entries = [];
  }
}
