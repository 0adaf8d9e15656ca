import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { filter, telOrMobileFormat } from 'kovan-util/phone';
import { loadRegions } from 'kovan-util/regionLazy';
import type { Rule } from 'kovan-util/validate';
import { observableRef } from 'mobx';
import { payByWechat } from '@/stores/payments/payByWechat';
import {
  type Material,
  type MaterialRecord,
  promotionService,
  type Receiver,
} from '@/stores/promotion/promotionService';

const action = 'products/checkout';
export const nothingChosen = '至少选择一种物料';

export const receiverRules: Rule<Receiver>[] = [
  { field: 'address', test: 'required', message: '请填写“收件地址”' },
  { field: 'name', test: 'required', message: '请填写“收件人”' },
  { field: 'mobile', test: 'required', message: '请填写“收件人手机号”' },
  { field: 'mobile', test: 'telOrMobile', message: '请确认“收件人手机号”是否填写正确' },
];

export interface OfferedMaterial extends Material {
  /** The lowest count that can be chosen: `min` if the servers preselect this material, otherwise 0. */
  least: number;
}

const set = { price: 12_000, desc: '120.00元/套；12片/套' };
const blankMaterial = { count: 0, min: 0, max: 5, least: 0, image: '' };

/**
 * Materials shown until the servers' list has loaded. They can already be ordered, because an order contains
 * only ids and counts.
 */
const defaultMaterials: OfferedMaterial[] = [
  {
    ...blankMaterial,
    ...set,
    product_id: 1,
    product_name: '场馆片场牌',
    position_desc: '球网右上角，图示位置',
  },
  {
    ...blankMaterial,
    ...set,
    product_id: 2,
    product_name: '片场横幅',
    position_desc: '球网左上角，图示位置',
  },
  {
    ...blankMaterial,
    product_id: 3,
    product_name: '场馆宣传X架',
    price: 8000,
    desc: '80.00元/个',
    position_desc: '门口处或人流量多处',
  },
];

/**
 * Returns the address and receiver that the venue has given for printed materials. Without a receiver, falls
 * back to the person in charge (负责人) from the venue's application to join the platform.
 */
function defaultReceiver(): Receiver {
  const detail = rootStore.stadiumDetail.info;
  return {
    address: detail.publicity_material_addr ?? '',
    name: detail.publicity_material_receiver || detail.principal_name || '',
    mobile: telOrMobileFormat(detail.publicity_material_receiver_phone || detail.principal_phone),
    remark: '',
  };
}

const idOf = ({ product_id, type }: Material) => product_id || type || 0;

/**
 * Limits a count to the range from `min` to `max`. 0 stays 0, because `min` applies only to materials that
 * are ordered.
 */
const clampCount = ({ min, max }: Material, count: number) => count && Math.max(min, Math.min(count, max));

/** An order of printed materials, with its delivery address. */
export class MaterialOrder extends FormBase<Receiver> {
  @observableRef accessor materials: readonly OfferedMaterial[];
  readonly #venue = currentScope().venue;

  constructor(receiver = defaultReceiver(), materials = defaultMaterials) {
    super(receiver);
    this.materials = materials;
  }

  static fromRecord({ products, address, name, mobile, remark }: MaterialRecord) {
    const lines = (products ?? []).map(({ amount = 0, unit = '', price, ...line }) => ({
      ...blankMaterial,
      ...line,
      price,
      product_id: 0,
      position_desc: '',
      count: Number(amount),
      desc: `${toYuanWithFen(price)}元/${unit} * ${amount}${unit}`,
    }));
    return new MaterialOrder({ address, name, mobile: telOrMobileFormat(mobile), remark }, lines);
  }

  get chosen(): OfferedMaterial[] {
    return this.materials.filter(({ count }) => count > 0);
  }
  /** Total price in fen. */
  get total(): number {
    return this.chosen.reduce((sum, { price, count }) => sum + price * count, 0);
  }
  get isPaying(): boolean {
    return rootStore.money.loading(action);
  }

  setCount(material: OfferedMaterial, count: number) {
    const { min, least } = material;
    const isRemoved = count < min && count < material.count;
    const chosen = isRemoved ? least : clampCount(material, count);
    this.materials = this.materials.map((one) => (one === material ? { ...one, count: chosen } : one));
  }

  /**
   * Loads the materials and the default address. Keeps anything that the manager has chosen or typed in the
   * meantime.
   */
  load() {
    return Promise.all([this.#loadMaterials(), this.#fillAddress()]);
  }

  async #loadMaterials() {
    const { stadium } = rootStore;
    const { data } = await ifSameVenue(promotionService.getMaterials(stadium.info.id)).catch(
      stadium.rejectWith,
    );
    if (!data?.length) return;
    const chosen = new Map(this.chosen.map((one) => [idOf(one), one.count]));
    this.materials = data.map((record) => {
      const one = { ...blankMaterial, ...record };
      return {
        ...one,
        least: one.count && one.min,
        count: clampCount(one, chosen.get(idOf(one)) ?? one.count),
      };
    });
  }

  async #fillAddress() {
    const { stadium, stadiumDetail } = rootStore;
    const regions = await ignoreFailure(ifSameVenue(loadRegions()));
    const { info } = stadium;
    this.data.address ||= [regions?.areaText(info), stadiumDetail.info.stadium_addr || info.addr].join('');
  }

  /** Submits the order and pays for it with WeChat. */
  async pay() {
    const { money } = rootStore;
    if (!this.chosen.length) return money.rejectWith(nothingChosen);
    await money.sendChange(action, {
      send: () => payByWechat(promotionService.postOrder(this.#request)),
      // Clear the order, so that it can't be paid again if the manager comes back to this page.
      onSuccess: () => {
        this.materials = this.materials.map((one) => ({ ...one, count: 0 }));
      },
      successText: '支付成功',
      repeatGuard: { key: `materials ${this.#venue}`, action: '订制', shownIn: '订制记录', clearsForm: true },
    });
  }

  get #request() {
    const products = this.materials.map((one) => ({ product_id: idOf(one), amount: one.count }));
    return {
      ...this.data,
      stadium_id: this.#venue,
      mobile: filter(this.data.mobile),
      products: JSON.stringify(products),
    };
  }
}
