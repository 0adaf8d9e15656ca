import { capture } from 'kovan-platform/capture';
import { Base } from 'kovan-state/Base';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { ignoreFailure } from 'kovan-util/failure';
import { urlConstants } from 'kovan-util/urls';
import { observable, runInAction } from 'mobx';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';

const attempts = 4;

/**
 * Storage key for the URLs whose images are already in the album. The next download skips them, even after
 * the app restarts.
 */
const savedUrlsKey = 'upgradePicturesSaved';

async function save(url: string, name: string) {
  for (let attempt = 1; ; attempt++) {
    try {
      return await capture.save(url, name);
    } catch (cause) {
      if (attempt === attempts) throw cause;
    }
  }
}

/**
 * The latest download. It finishes its current image even after the screen has closed, so the next download
 * waits for it.
 */
let latestRun: Promise<unknown> | undefined;

/**
 * Saves the pages of the hardware agreement as images to the phone's album. The manager prints them from
 * there to sign them.
 */
export class AlbumDownload extends Base {
  @observable accessor total = 0;
  /** 1-based number of the page that is being saved, or at which the last download failed. */
  @observable accessor page = 0;
  @observable accessor hasFailed = false;
  #isStopped = false;

  /** Saves the images that aren't in the album yet. Resolves to true once the album has all of them. */
  run = () =>
    this.baseFetch('run', async () => {
      if (!(await permissionHelper.storage.request())) return false;
      await latestRun;
      if (this.#isStopped) return false;
      const saving = this.#saveAll();
      latestRun = ignoreFailure(saving);
      return saving;
    });

  async #saveAll() {
    const { venue } = currentScope();
    const { data } = await ifSameVenue(
      upgradeAgreementService.getPictures(Number(venue), 'upgradedownpic'),
    ).catch(this.rejectWith);
    // Skip entries without a file. They would make every download fail, and the manager can only upload the
    // signed agreement after a complete download.
    const pages = Object.values(data ?? {})
      .map(({ item_value }) => rootStore.file.commonUrl(item_value))
      .filter(Boolean);
    const savedUrls = await userVenueStorage.getByUser<string[]>(savedUrlsKey, []);

    for (const [index, url] of [`${urlConstants.DATA}/assets/guide.png`, ...pages].entries()) {
      if (savedUrls.includes(url)) continue;
      this.#show({ total: pages.length, page: index || 1, hasFailed: false });
      try {
        await save(url, `ai_${index || '0_example'}.png`);
      } catch {
        this.#show({ hasFailed: true });
        return false;
      }
      savedUrls.push(url);
      await userVenueStorage.setByUser(savedUrlsKey, savedUrls, venue);
      if (this.#isStopped) return false;
    }
    await rootStore.stadium.setCacheWithStadiumId('stadiumCooperationConfirmInvest', true);
    await userVenueStorage.setByUser(savedUrlsKey, [], venue);
    return true;
  }

  #show(state: Partial<Pick<AlbumDownload, 'total' | 'page' | 'hasFailed'>>) {
    runInAction(() => Object.assign(this, state));
  }

  /** Stops after the current image. Called when the screen closes. */
  stop() {
    this.#isStopped = true;
  }
}
