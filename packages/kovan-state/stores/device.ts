import { device } from 'kovan-platform/device';
import { links } from 'kovan-platform/links';
import { isVerifiable } from 'kovan-platform/updates/isVerifiable';
import { eventBus } from 'kovan-util/eventBus';
import { Failure, quietly } from 'kovan-util/failure';
import { deviceKnown, getDeviceInfo } from 'kovan-util/requestParams';
import { get } from 'kovan-util/service';
import { settings } from 'kovan-util/settings';
import { urlConstants } from 'kovan-util/urls';
import { observable } from 'mobx';
import { confirm } from '../alerts';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    device: DeviceStore;
  }
}

const getRecent = get('app-versions/recent', (version: string) => ({
  app_name: settings.appName,
  version_no: version,
  os_platform: device.os,
}));

/** What the server tells of the newest version, read in this one place. */
interface Release {
  version: string;
  note: string;
  path: string;
  digest: string;
  force: boolean;
}

function readRelease(data: any): Release | undefined {
  const current = data?.current ?? data;
  if (!current?.version_no) return undefined;
  return {
    version: String(current.version_no),
    note: String(current.note ?? ''),
    path: String(current.url ?? ''),
    digest: String(current.digest ?? ''),
    force: Boolean(Number(current.is_force)),
  };
}

/** Also one of a store's own kind. */
const isFullAddress = (path: string) => /^[a-z][a-z\d+.-]*:\/\//i.test(path);

/** Part by part as numbers: 1.10.0 is newer than 1.9.9. */
function isNewer(version: string, than: string): boolean {
  const [left, right] = [version, than].map((text) => text.split('.').map(Number));
  for (let index = 0; index < Math.max(left.length, right.length); index++) {
    const difference = (left[index] || 0) - (right[index] || 0);
    if (difference) return difference > 0;
  }
  return false;
}

/** The app's own version and the way to a newer one. */
export class DeviceStore extends Base {
  @observable accessor app_version = '';
  @observable accessor downloading = false;
  /** 0 to 1. */
  @observable accessor progress = 0;

  async load() {
    await deviceKnown();
    this.app_version = getDeviceInfo().appVersion;
  }

  /** Silent unless there is something newer. Only the check at start-up lets the server force the upgrade. */
  async checkLatestUpdate(atStart = false) {
    await this.load();
    const release = await getRecent(this.app_version).then(
      ({ data }) => readRelease(data),
      () => undefined,
    );
    if (!release) return;
    if (!isNewer(release.version, this.app_version)) return quietly(this.#removePackage());
    const force = atStart && release.force;
    eventBus.emit('app_upgrade_dialog', {
      text: release.note,
      currentVersion: this.app_version,
      newVersion: release.version,
      force,
      onUpgradeCallback: (close: () => void) => {
        if (!force) close();
        this.upgrade(release);
      },
    });
  }

  /** Android doesn't take away what it has installed. */
  async #removePackage() {
    if (device.os === 'android') await (await import('kovan-platform/updates')).updates.removePackage();
  }

  /** Android installs what the app has fetched and checked. A package that can't be checked is left to the browser. */
  async upgrade({ path, digest }: Pick<Release, 'path' | 'digest'>) {
    const address = isFullAddress(path) ? path : `${urlConstants.DOWNLOAD}/${path.replace(/^\/+/, '')}`;
    return this.baseFetch('upgrade', async () => {
      try {
        if (device.os === 'android' && isVerifiable(address, digest)) await this.#install(address, digest);
        else await links.open(address);
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /** Where it fails the browser is offered: a forced upgrade must have a way on. */
  async #install(address: string, digest: string) {
    this.progress = 0;
    this.downloading = true;
    try {
      const { updates } = await import('kovan-platform/updates');
      await updates.download(address, digest, (progress) => {
        this.progress = progress;
      });
      await updates.install();
    } catch (cause) {
      this.downloading = false;
      const { message } = Failure.from(cause);
      if (await confirm({ title: message, confirmText: '用浏览器下载' })) await links.open(address);
    } finally {
      this.downloading = false;
    }
  }
}
