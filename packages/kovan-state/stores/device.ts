import { device } from 'kovan-platform/device';
import { links } from 'kovan-platform/links';
import { isVerifiable } from 'kovan-platform/updates/isVerifiable';
import { eventBus } from 'kovan-util/eventBus';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { getDeviceInfo, loadDeviceInfo } from 'kovan-util/requestParams';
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

/** The newest version of the app. Only `readRelease` knows the format in which the server describes it. */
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

/** Whether the path is a full URL, including those with an app store's own scheme. */
const isFullUrl = (path: string) => /^[a-z][a-z\d+.-]*:\/\//i.test(path);

/** Compares version numbers part by part: 1.10.0 is newer than 1.9.9. */
function isNewer(version: string, than: string): boolean {
  const [left, right] = [version, than].map((text) => text.split('.').map(Number));
  for (let index = 0; index < Math.max(left.length, right.length); index++) {
    const difference = (left[index] || 0) - (right[index] || 0);
    if (difference) return difference > 0;
  }
  return false;
}

/** The app's version, and the upgrade to a newer one. */
export class DeviceStore extends Base {
  @observable accessor app_version = '';
  @observable accessor downloading = false;
  /** Download progress, from 0 to 1. */
  @observable accessor progress = 0;

  async load() {
    await loadDeviceInfo();
    this.app_version = getDeviceInfo().appVersion;
  }

  /**
   * Offers a newer version, if there is one. Only at startup can the server force the upgrade. Offers none in
   * a browser, which has no package to install: a forced upgrade would lock the user out.
   */
  async checkLatestUpdate(atStart = false) {
    await this.load();
    if (device.os === 'web') return;
    const release = await getRecent(this.app_version).then(
      ({ data }) => readRelease(data),
      () => undefined,
    );
    if (!release) return;
    if (!isNewer(release.version, this.app_version)) return ignoreFailure(this.#removePackage());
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

  /** Removes the downloaded installation package, because Android doesn't do that after installing it. */
  async #removePackage() {
    if (device.os === 'android') await (await import('kovan-platform/updates')).updates.removePackage();
  }

  /**
   * Upgrades the app. On Android, downloads, verifies and installs the installation package. On other
   * systems, or if the package can't be verified, only opens its URL.
   */
  async upgrade({ path, digest }: Pick<Release, 'path' | 'digest'>) {
    const address = isFullUrl(path) ? path : `${urlConstants.DOWNLOAD}/${path.replace(/^\/+/, '')}`;
    return this.baseFetch('upgrade', async () => {
      try {
        if (device.os === 'android' && isVerifiable(address, digest)) await this.#install(address, digest);
        else await links.open(address);
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /**
   * Downloads and installs a new version. If that fails, offers to download it with the browser, because a
   * forced upgrade leaves the user no other way out.
   */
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
