import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { filter, telOrMobileFormat } from 'kovan-util/phone';
import { loadRegions } from 'kovan-util/regionLazy';
import type { Rule } from 'kovan-util/validate';
import { observableRef } from 'mobx';
import { wechatPaid } from '@/stores/payments/wechatPaid';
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
  /** What it can be taken down to: `min`, or nothing where the servers begin with nothing. */
  least: number;
}

const set = { price: 12_000, desc: '120.00元/套；12片/套' };
const none = { count: 0, min: 0, max: 5, least: 0, image: '' };

/** Until the servers' list has come. It can be ordered from: an order names only ids and counts. */
const usualMaterials: OfferedMaterial[] = [
  { ...none, ...set, product_id: 1, product_name: '场馆片场牌', position_desc: '球网右上角，图示位置' },
  { ...none, ...set, product_id: 2, product_name: '片场横幅', position_desc: '球网左上角，图示位置' },
  {
    ...none,
    product_id: 3,
    product_name: '场馆宣传X架',
    price: 8000,
    desc: '80.00元/个',
    position_desc: '门口处或人流量多处',
  },
];

/** Where the venue had its materials sent before, or else whom its application names. */
function usualReceiver(): Receiver {
  const detail = rootStore.stadiumDetail.info;
  return {
    address: detail.publicity_material_addr ?? '',
    name: detail.publicity_material_receiver || detail.principal_name || '',
    mobile: telOrMobileFormat(detail.publicity_material_receiver_phone || detail.principal_phone),
    remark: '',
  };
}

const idOf = ({ product_id, type }: Material) => product_id || type || 0;

/** Of what is ordered at all there are at least `min`. */
const within = ({ min, max }: Material, count: number) => count && Math.max(min, Math.min(count, max));

/** Printed materials, and where they are to be sent. */
export class MaterialOrder extends FormBase<Receiver> {
  @observableRef accessor materials: readonly OfferedMaterial[];
  readonly #venue = currentScope().venue;

  constructor(receiver = usualReceiver(), materials = usualMaterials) {
    super(receiver);
    this.materials = materials;
  }

  static ofRecord({ products, address, name, mobile, remark }: MaterialRecord) {
    const lines = (products ?? []).map(({ amount = 0, unit = '', price, ...line }) => ({
      ...none,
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
  /** Fen. */
  get total(): number {
    return this.chosen.reduce((sum, { price, count }) => sum + price * count, 0);
  }
  get isPaying(): boolean {
    return rootStore.money.loading(action);
  }

  setCount(material: OfferedMaterial, count: number) {
    const { min, least } = material;
    const isTakenOut = count < min && count < material.count;
    const chosen = isTakenOut ? least : within(material, count);
    this.materials = this.materials.map((one) => (one === material ? { ...one, count: chosen } : one));
  }

  /** What was chosen or typed before the answer stays. */
  load() {
    return Promise.all([this.#loadMaterials(), this.#nameAddress()]);
  }

  async #loadMaterials() {
    const { stadium } = rootStore;
    const { data } = await inScope(promotionService.getMaterials(stadium.info.id)).catch(stadium.rejectWith);
    if (!data?.length) return;
    const chosen = new Map(this.chosen.map((one) => [idOf(one), one.count]));
    this.materials = data.map((given) => {
      const one = { ...none, ...given };
      return { ...one, least: one.count && one.min, count: within(one, chosen.get(idOf(one)) ?? one.count) };
    });
  }

  async #nameAddress() {
    const { stadium, stadiumDetail } = rootStore;
    const regions = await quietly(inScope(loadRegions()));
    const { info } = stadium;
    this.data.address ||= [regions?.areaText(info), stadiumDetail.info.stadium_addr || info.addr].join('');
  }

  /** Orders and pays. */
  async pay() {
    const { money } = rootStore;
    if (!this.chosen.length) return money.rejectWith(nothingChosen);
    await money.sendChange(action, {
      send: () => wechatPaid(promotionService.postOrder(this.#request)),
      // Whichever way leads back here, nothing is left to be paid a second time.
      after: () => {
        this.materials = this.materials.map((one) => ({ ...one, count: 0 }));
      },
      done: '支付成功',
      once: { of: `materials ${this.#venue}`, act: '订制', records: '订制记录', empties: true },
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
