import { sendChange } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastFail } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { observableRef, toJS } from 'mobx';
import type { Host } from '@/stores/apply/applyService';
import { mostGrounds, withIds, without } from '@/stores/venue/business/grounds';
import type { GroundEntry, PriceItem } from '@/stores/venue/business/types';
import { askLoss } from './askRemoval';
import type { SaveGrounds } from './GroundNumbering';
import { PriceSettingDialog } from './PriceSettingDialog';
import { idOf } from './panels';

export interface BusinessOptions {
  navigation: Navigator;
  /** Where the grounds are saved. */
  host?: Host;
  /** Nothing can be changed, and nothing is sent. */
  readOnly?: boolean;
}

export const savingGrounds = 'venue.grounds';

/** What the rows of the business form do. Grounds are saved at once, because a price names them by their ids. */
export class BusinessEditor {
  readonly model = rootStore.applyController.businessInfoModel;
  /** Why the grounds weren't saved, for the row that was tapped: that of a price, or else the numbering. */
  @observableRef accessor refusal: { item?: PriceItem; text: string } | undefined;

  constructor(readonly options: BusinessOptions) {}

  setCount = (text: string) => {
    if (text === String(this.model.data.ground_count)) return;
    this.refusal = undefined;
    this.model.clearPriceGrounds();
    this.model.setAttr('ground_count')(text);
  };

  /** Saves the venue's grounds, and asks before one goes that the manager hasn't `removed` by himself. */
  async #save(grounds: GroundEntry[], failureText: string, removed: GroundEntry[] = []) {
    const { model, options } = this;
    const { getGrounds, postAddStadiumGround } = rootStore.applyController;
    let list = grounds;
    await sendChange(savingGrounds, {
      async before() {
        // A colleague may have added some, or a save whose answer was lost.
        const others = without(await getGrounds(), [...grounds, ...removed]);
        list = withIds(grounds, others);
        const lost = without(others, list);
        return !lost.length || askLoss(lost);
      },
      async send() {
        model.takeGrounds(await postAddStadiumGround(list, options.host));
        if (removed.length) model.clearPriceGrounds();
      },
      refused() {
        toastFail(failureText);
        return true;
      },
    });
  }

  /** Whether there are as many grounds as the count says, and the form is still on the screen. */
  async #fitGrounds(item?: PriceItem): Promise<boolean> {
    const { model, options } = this;
    if (options.readOnly) return model.checkGrounds();
    this.refusal = undefined;
    const grounds = model.fitGrounds(mostGrounds);
    if (!grounds) return false;
    if (grounds.length === model.savedGrounds.length) return model.checkGrounds();
    try {
      await this.#save(grounds, '获取片场失败，请稍后重试');
      return options.navigation.isFocused();
    } catch (cause) {
      this.refusal = { item, text: Failure.from(cause).message };
      return false;
    }
  }

  onSaveGrounds: SaveGrounds = async (grounds, page, hasRemoved) => {
    const { savedGrounds } = this.model;
    const removed = hasRemoved ? without(savedGrounds, grounds) : [];
    const isChanged = JSON.stringify(grounds) !== JSON.stringify(savedGrounds);
    if (isChanged) await this.#save(grounds, '保存失败，请稍后重试', removed);
    page.goBack();
  };

  openGrounds = async () => {
    const { model, onSaveGrounds } = this;
    const { nav } = rootStore;
    if (this.options.readOnly) nav.navigate('StadiumManageGroundPage', { grounds: toJS(model.data.grounds) });
    else if (await this.#fitGrounds())
      nav.navigate('GroundSettingPage', { grounds: toJS(model.data.grounds), onSaveGrounds });
  };

  async pickWeeks(item: PriceItem) {
    const weeks = await PriceSettingDialog.showWeek(item);
    if (weeks) this.model.changePriceItem(item, { weeks });
  }

  async pickHours(item: PriceItem) {
    const hours = await PriceSettingDialog.showTime(item);
    if (hours) this.model.changePriceItem(item, { ...hours, min_from: undefined, min_to: undefined });
  }

  async pickGrounds(item: PriceItem) {
    if (!(await this.#fitGrounds(item))) return;
    const all = toJS(this.model.data.grounds);
    if (!item.grounds?.length) this.model.changePriceItem(item, { grounds: all.map(idOf) });
    const grounds = await PriceSettingDialog.showGround(item, all, this.options.readOnly);
    if (grounds) this.model.changePriceItem(item, { grounds });
  }
}
