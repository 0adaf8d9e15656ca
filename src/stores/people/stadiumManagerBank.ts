import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { computed, observable } from 'mobx';
import { asSent, type FinanceForm, filledBy, financeConfig } from './financeForm';
import { type BankAccount, managerBankService } from './managerBankService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManagerBank: StadiumManagerBankStore;
  }
}

/** The manager's bank accounts; `info` is the one in use. */
export class StadiumManagerBankStore extends Base<BankAccount, BankAccount> {
  /** The finance form of the current venue. */
  @observable accessor data: FinanceForm = { ...financeConfig };

  @computed get has_bank(): boolean {
    return Number(this.info.id) > 0;
  }

  fetchManagerBankList(): Promise<BankAccount[]> {
    return this.baseFetch('fetchManagerBankList', async () => {
      const { data } = await inScope(managerBankService.getStadiumManagerBankList());
      this.setList(data ?? []);
      this.setInfo(this.list.data[0]);
      return this.list.data;
    });
  }

  /** Never fails: without a record the form stays as it is. */
  async fetchInfo(): Promise<true> {
    const asked = managerBankService.getFinanceRecord({ stadium_id: currentScope().venue });
    const reply = await quietly(inScope(asked));
    if (reply) {
      this.setInfo(reply.data?.stadium_manager_bank);
      Object.assign(this.data, filledBy(reply.data ?? {}));
    }
    return true;
  }

  async submit(form: FinanceForm = this.data): Promise<true> {
    const sent = { ...asSent(form), stadium_id: currentScope().venue };
    await this.sendChange('submit', {
      send: () => managerBankService.postFinanceInfo(sent),
      reload: () => this.rootStore.applyProgress?.fetchList(),
    });
    this.fetchInfo();
    return true;
  }

  /** The accounts are the manager's; one that a venue's record named is not. */
  resetVenue() {
    this.data = { ...financeConfig };
    this.setInfo(this.list.data[0]);
  }

  resetUser() {
    this.setInfo();
    this.setList();
  }
}
