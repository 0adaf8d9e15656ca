import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { computed, observable } from 'mobx';
import { type FinanceForm, financeConfig, formFieldsOf, toRequest } from './financeForm';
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
      const { data } = await ifSameVenue(managerBankService.getStadiumManagerBankList());
      this.setList(data ?? []);
      this.setInfo(this.list.data[0]);
      return this.list.data;
    });
  }

  /**
   * Loads the venue's bank account and business data into the form. Never rejects: if loading fails, the form
   * stays as it is.
   */
  async fetchInfo(): Promise<true> {
    const request = managerBankService.getFinanceRecord({ stadium_id: currentScope().venue });
    const reply = await ignoreFailure(ifSameVenue(request));
    if (reply) {
      this.setInfo(reply.data?.stadium_manager_bank);
      Object.assign(this.data, formFieldsOf(reply.data ?? {}));
    }
    return true;
  }

  async submit(form: FinanceForm = this.data): Promise<true> {
    const params = { ...toRequest(form), stadium_id: currentScope().venue };
    await this.sendChange('submit', {
      send: () => managerBankService.postFinanceInfo(params),
      reload: () => this.rootStore.applyProgress?.fetchList(),
    });
    this.fetchInfo();
    return true;
  }

  /**
   * Keeps `list`, because the accounts belong to the manager, not to the venue. Resets `info`, which may be
   * the account in the previous venue's record.
   */
  resetVenue() {
    this.data = { ...financeConfig };
    this.setInfo(this.list.data[0]);
  }

  resetUser() {
    this.setInfo();
    this.setList();
  }
}
