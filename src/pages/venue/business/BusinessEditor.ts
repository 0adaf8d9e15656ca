import { sendChange } from 'kovan-state/alerts';
import { catchUp, isEdited, type Saved, saving } from 'kovan-state/catchUp';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { showSlow, toastFail } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { compareStructural, observableRef, toJS } from 'mobx';
import type { Host } from '@/stores/apply/applyService';
import { fitGrounds, mostGrounds, withIds, without } from '@/stores/venue/business/grounds';
import { getGroundsText } from '@/stores/venue/business/texts';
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

const names = { grounds: (now: { grounds: GroundEntry[] }) => `片场编号：${getGroundsText(now.grounds)}` };

/** What the rows of the business form do. Grounds are saved at once, because a price names them by their ids. */
export class BusinessEditor {
  readonly model = rootStore.applyController.businessInfoModel;
  /** Why the grounds weren't saved, for the row that was tapped: that of a price, or else the numbering. */
  @observableRef accessor refusal: { item?: PriceItem; text: string } | undefined;
  /** The grounds as their page was opened with them. */
  #opened: Saved<{ grounds: GroundEntry[] }> = { known: { grounds: [] } };

  constructor(readonly options: BusinessOptions) {}

  setCount = (text: string) => {
    if (text === String(this.model.data.ground_count)) return;
    this.refusal = undefined;
    this.model.clearPriceGrounds();
    this.model.setAttr('ground_count')(text);
  };

  /**
   * Saves the grounds that `edit` makes of the venue's, as they are by now; nothing when it makes none. What their page
   * shows, `shown`, may lack what a colleague has done: what is typed there next is compared with that.
   */
  #save(
    edit: (now: GroundEntry[]) => Promise<GroundEntry[] | undefined>,
    failureText: string,
    onSaved = () => {},
    shown?: GroundEntry[],
  ) {
    const { model, options } = this;
    const { getGrounds, postAddStadiumGround, showGrounds } = rootStore.applyController;
    const opened = this.#opened;
    let now: GroundEntry[];
    let list: GroundEntry[] | undefined;
    return sendChange(savingGrounds, {
      async before() {
        now = await showSlow(whileHere(getGrounds()));
        list = await edit(now);
        return Boolean(list);
      },
      async send() {
        const { data } = model;
        // A colleague may have made them so, or a save whose answer was lost.
        const isThere = compareStructural(list, now);
        let saved = now;
        if (isThere) opened.sent = undefined;
        else
          saved = await saving(
            opened,
            { grounds: shown ?? list! },
            postAddStadiumGround(list!, options.host),
          );
        // Another application may be open by now.
        if (model.data !== data) return;
        model.takeSavedGrounds(saved);
        onSaved();
      },
      reload: showGrounds,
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
    const former = model.savedGrounds;
    if (!this.#opened.sent && grounds.length === former.length) return model.checkGrounds();
    try {
      const fit = async (now: GroundEntry[]) => {
        const list = fitGrounds(now, grounds.length);
        return list.length >= now.length || (await askLoss(now.slice(list.length))) ? list : undefined;
      };
      // The count may have been changed the last time, and the prices be those from before.
      await this.#save(fit, '获取片场失败，请稍后重试', () => {
        const hasLost = without(former, model.savedGrounds).length > 0;
        if (hasLost || (former.length && grounds.length !== former.length)) model.clearPriceGrounds();
      });
      return options.navigation.isFocused();
    } catch (cause) {
      this.refusal = { item, text: Failure.from(cause).message };
      return false;
    }
  }

  onSaveGrounds: SaveGrounds = async (grounds, page, hasRemoved) => {
    const { model } = this;
    const opened = this.#opened;
    const { data } = model;
    const follow = async (now: GroundEntry[]) => {
      const { known, sent = known } = opened;
      const added = without(now, known.grounds);
      const form = {
        known,
        sent: { grounds: withIds(sent.grounds, added) },
        data: { grounds: withIds(grounds, added) },
      };
      if (!(await catchUp(form, { grounds: now }, names))) return undefined;
      model.takeGrounds(now);
      model.countGrounds();
      return form.data.grounds;
    };
    const onSaved = () => {
      model.countGrounds();
      if (hasRemoved) model.clearPriceGrounds();
    };
    try {
      if (isEdited({ ...opened, data: { grounds } }))
        await this.#save(follow, '保存失败，请稍后重试', onSaved, grounds);
    } catch (cause) {
      // Without an answer the court may be gone. Another application may be open by now.
      if (hasRemoved && opened.sent && model.data === data) model.clearPriceGrounds();
      throw cause;
    }
    page.goBack();
  };

  openGrounds = async () => {
    const { model, onSaveGrounds } = this;
    const { nav } = rootStore;
    if (!this.options.readOnly && !(await this.#fitGrounds())) return;
    const grounds = toJS(model.data.grounds);
    this.#opened = { known: { grounds } };
    if (this.options.readOnly) nav.navigate('StadiumManageGroundPage', { grounds });
    else nav.navigate('GroundSettingPage', { grounds, onSaveGrounds });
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
