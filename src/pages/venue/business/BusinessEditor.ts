import { sendChange } from 'kovan-state/alerts';
import { catchUp, isEdited, type SavedRecord, saving } from 'kovan-state/catchUp';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { showLoadingIfSlow, toastFail } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { compareStructural, observableRef, toJS } from 'mobx';
import type { SaveTarget } from '@/stores/apply/applyService';
import { fitGrounds, maxGrounds, withIds, without } from '@/stores/venue/business/grounds';
import { getGroundsText } from '@/stores/venue/business/texts';
import type { GroundEntry, PriceItem } from '@/stores/venue/business/types';
import { confirmGroundRemoval } from './confirmGroundReplacement';
import type { SaveGrounds } from './EditableGrounds';
import { PriceSettingDialog } from './PriceSettingDialog';
import { groundIdOf } from './panels';

export interface BusinessOptions {
  navigation: Navigator;
  /**
   * Where the courts are saved: in the venue's application to join the platform (the default) or directly in
   * the current venue.
   */
  host?: SaveTarget;
  /** Disables all changes. Nothing is sent to the servers. */
  readOnly?: boolean;
}

export const saveGroundsAction = 'venue.grounds';

const names = { grounds: (now: { grounds: GroundEntry[] }) => `片场编号：${getGroundsText(now.grounds)}` };

/**
 * Handlers for the rows of `BusinessForm`, the form for a venue's courts and prices. Courts are saved before
 * the rest of the form, because prices refer to them by id.
 */
export class BusinessEditor {
  readonly model = rootStore.applyController.businessInfoModel;
  /**
   * Why the courts weren't saved. Shown in the 片场 row of the price `item`, or in the 片场编号 row if there is no
   * `item`.
   */
  @observableRef accessor saveError: { item?: PriceItem; text: string } | undefined;
  /** The courts as they were when the page to edit them was opened. */
  #opened: SavedRecord<{ grounds: GroundEntry[] }> = { known: { grounds: [] } };

  constructor(readonly options: BusinessOptions) {}

  setCount = (text: string) => {
    if (text === String(this.model.data.ground_count)) return;
    this.saveError = undefined;
    this.model.clearPriceGrounds();
    this.model.setAttr('ground_count')(text);
  };

  /**
   * Saves the courts. `edit` gets the servers' current list and returns the new one, or `undefined` to save
   * nothing.
   *
   * `shown` is the list on the courts' page, which may lack a colleague's changes. The manager's next edits
   * on that page are compared with `shown`, not with the saved list.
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
    return sendChange(saveGroundsAction, {
      async before() {
        now = await showLoadingIfSlow(ifSameScreen(getGrounds()));
        list = await edit(now);
        return Boolean(list);
      },
      async send() {
        const { data } = model;
        // Skips the request if the servers already have this list, from a colleague or from a save whose
        // response was lost.
        const isAlreadySaved = compareStructural(list, now);
        let saved = now;
        if (isAlreadySaved) opened.sent = undefined;
        else
          saved = await saving(
            opened,
            { grounds: shown ?? list! },
            postAddStadiumGround(list!, options.host),
          );
        // Leave the form alone if other data has been loaded into it meanwhile, for example that of another
        // venue.
        if (model.data !== data) return;
        model.setGroundsAfterSave(saved);
        onSaved();
      },
      reload: showGrounds,
      onRefused() {
        toastFail(failureText);
        return true;
      },
    });
  }

  /**
   * Adds or removes courts to match the number in the form, and saves them. Resolves to true if that succeeds
   * and the form is still on the screen.
   */
  async #fitGrounds(item?: PriceItem): Promise<boolean> {
    const { model, options } = this;
    if (options.readOnly) return model.checkGrounds();
    this.saveError = undefined;
    const grounds = model.fitGrounds(maxGrounds);
    if (!grounds) return false;
    const previous = model.savedGrounds;
    if (!this.#opened.sent && grounds.length === previous.length) return model.checkGrounds();
    try {
      const fit = async (now: GroundEntry[]) => {
        const list = fitGrounds(now, grounds.length);
        return list.length >= now.length || (await confirmGroundRemoval(now.slice(list.length)))
          ? list
          : undefined;
      };
      // Clear the courts selected for the prices if courts were deleted or their number has changed. The
      // manager may have changed the number on an earlier visit, so that the prices still refer to the
      // previous courts.
      await this.#save(fit, '获取片场失败，请稍后重试', () => {
        const hasDeleted = without(previous, model.savedGrounds).length > 0;
        if (hasDeleted || (previous.length && grounds.length !== previous.length)) model.clearPriceGrounds();
      });
      return options.navigation.isFocused();
    } catch (cause) {
      this.saveError = { item, text: Failure.from(cause).message };
      return false;
    }
  }

  onSaveGrounds: SaveGrounds = async (grounds, page, hasRemoved) => {
    const { model } = this;
    const opened = this.#opened;
    const { data } = model;
    const mergeLatest = async (now: GroundEntry[]) => {
      const { known, sent = known } = opened;
      const added = without(now, known.grounds);
      const form = {
        known,
        sent: { grounds: withIds(sent.grounds, added) },
        data: { grounds: withIds(grounds, added) },
      };
      if (!(await catchUp(form, { grounds: now }, names))) return undefined;
      model.setGrounds(now);
      model.updateGroundCount();
      return form.data.grounds;
    };
    const onSaved = () => {
      model.updateGroundCount();
      if (hasRemoved) model.clearPriceGrounds();
    };
    try {
      if (isEdited({ ...opened, data: { grounds } }))
        await this.#save(mergeLatest, '保存失败，请稍后重试', onSaved, grounds);
    } catch (cause) {
      // Clear the courts selected for the prices if the response was lost: the servers may have removed one
      // of them. Leave the prices alone if other data has been loaded into the form in the meantime.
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
    if (!item.grounds?.length) this.model.changePriceItem(item, { grounds: all.map(groundIdOf) });
    const grounds = await PriceSettingDialog.showGround(item, all, this.options.readOnly);
    if (grounds) this.model.changePriceItem(item, { grounds });
  }
}
