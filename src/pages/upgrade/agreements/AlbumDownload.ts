import { capture } from 'kovan-platform/capture';
import { Base } from 'kovan-state/Base';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { quietly } from 'kovan-util/failure';
import { urlConstants } from 'kovan-util/urls';
import { observable, runInAction } from 'mobx';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';

const attempts = 4;

/** Holds the addresses of what is in the album already: the next run goes on behind it, also after a restart. */
const savedKey = 'upgradePicturesSaved';

async function save(address: string, name: string) {
  for (let attempt = 1; ; attempt++) {
    try {
      return await capture.save(address, name);
    } catch (cause) {
      if (attempt === attempts) throw cause;
    }
  }
}

/** A screen that was left still saves its last picture: the next run has to know of it. */
let underway: Promise<unknown> | undefined;

/** Puts the agreement about the equipment into the phone's album, to be printed and signed. */
export class AlbumDownload extends Base {
  @observable accessor total = 0;
  /** The page that is being saved, or at which the last run has failed; it counts from 1. */
  @observable accessor page = 0;
  @observable accessor hasFailed = false;
  #isStopped = false;

  /** Answers yes once all of it is in the album. */
  run = () =>
    this.baseFetch('run', async () => {
      if (!(await permissionHelper.storage.request())) return false;
      await underway;
      if (this.#isStopped) return false;
      const saving = this.#saveAll();
      underway = quietly(saving);
      return saving;
    });

  async #saveAll() {
    const { venue } = currentScope();
    const { data } = await inScope(
      upgradeAgreementService.getPictures(Number(venue), 'upgradedownpic'),
    ).catch(this.rejectWith);
    // One that the servers list without having it would stop every run, and the signed agreement waits for the last.
    const pages = Object.values(data ?? {})
      .map(({ item_value }) => rootStore.file.commonUrl(item_value))
      .filter(Boolean);
    const saved = await userVenueStorage.getByUser<string[]>(savedKey, []);

    for (const [index, address] of [`${urlConstants.DATA}/assets/guide.png`, ...pages].entries()) {
      if (saved.includes(address)) continue;
      this.#show({ total: pages.length, page: index || 1, hasFailed: false });
      try {
        await save(address, `ai_${index || '0_example'}.png`);
      } catch {
        this.#show({ hasFailed: true });
        return false;
      }
      saved.push(address);
      await userVenueStorage.setByUser(savedKey, saved, venue);
      if (this.#isStopped) return false;
    }
    await rootStore.stadium.setCacheWithStadiumId('stadiumCooperationConfirmInvest', true);
    await userVenueStorage.setByUser(savedKey, [], venue);
    return true;
  }

  #show(state: Partial<Pick<AlbumDownload, 'total' | 'page' | 'hasFailed'>>) {
    runInAction(() => Object.assign(this, state));
  }

  /** For when its screen was left: the picture under way is the last one. */
  stop() {
    this.#isStopped = true;
  }
}
