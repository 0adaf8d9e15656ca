import { FormBase } from 'kovan-state/FormBase';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { when } from 'mobx';
import type { Bank, BankAccount } from '@/stores/people/managerBankService';
import { managerBankService } from '../people/managerBankService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    bank: BankStore;
  }
}

const blankCard = { bank_id: 0, bank_name: '', card_no: '', confirm_card_no: '', card_name: '' };
type Card = typeof blankCard;

export const cardRules: Rule<Card>[] = [
  { field: 'bank_id', test: Boolean, message: '请选择开户银行' },
  { field: 'card_no', test: 'required', message: '请填写银行卡号' },
  {
    field: 'confirm_card_no',
    test: (again, { card_no }) => again === card_no,
    message: '两次银行卡不一致',
  },
  { field: 'card_name', test: 'required', message: '请填写持卡人姓名' },
];

const debitCard = 1;

/** Form for a new bank card that receives the venue's money. `list` contains the banks to choose from. */
export class BankStore extends FormBase<Card, object, Bank> {
  constructor() {
    super(blankCard);
  }

  fetchList(): Promise<Bank[]> {
    return this.baseFetch('fetchList', async () => {
      const banks = (await managerBankService.getBankList()).data ?? [];
      this.setList(
        banks
          .filter(({ type }) => Number(type) === debitCard)
          .map((bank) => ({ ...bank, bank_name: bank.bank_name.replace('(借记卡)', '') })),
      );
      return this.list.data;
    });
  }

  /** Opens the bank picker, with the chosen bank selected. */
  async pickBank() {
    await when(() => !this.loading('fetchList'));
    const banks = this.list.data.length ? this.list.data : await this.fetchList().catch(this.rejectWith);
    if (!banks.length) return this.rejectWith('暂无银行可选择');
    const names = banks.map(({ bank_name }) => bank_name);
    const at = await pickerWithCustom(Math.max(0, names.indexOf(this.data.bank_name)), names, '开户银行');
    if (at === undefined) return;
    this.setAttr('bank_id')(banks[at].id);
    this.setAttr('bank_name')(names[at]);
  }

  async submit(): Promise<unknown> {
    const failure = firstFailure(this.data, cardRules);
    if (failure) return this.rejectWith(failure.message);
    const card = { ...this.data };
    const rowGuard = newRowGuard(
      managerBankService.getStadiumManagerBankList,
      ({ card_no }) => card_no === card.card_no,
    );
    const { data } = await this.sendChange<BankAccount & { data?: unknown }>('submit', {
      send: () => managerBankService.postStadiumManagerBank(card),
      message: '正在处理中',
      reload: this.rootStore.stadiumManagerBank.fetchManagerBankList,
      repeatGuard: { key: 'bank card', action: '添加', shownIn: '收款银行', ...rowGuard },
    });
    this.rootStore.nav.navigate('SettlementCheck');
    return data;
  }
}
