import { Base } from 'kovan-state/Base';
import { inScope } from 'kovan-state/scope';
import { computed } from 'mobx';
import { type BankAccount, managerBankService } from './managerBankService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManagerBank: StadiumManagerBankStore;
  }
}

/** The manager's bank accounts; `info` is the one in use. */
export class StadiumManagerBankStore extends Base<BankAccount, BankAccount> {
  @computed get has_bank(): boolean {
    return Number(this.info.id) > 0;
  }

  fetchManagerBankList(): Promise<BankAccount[]> {
    return this.baseFetch('fetchManagerBankList', async () => {
      const { data } = await inScope(managerBankService.getStadiumManagerBankList());
      this.setList(data ?? []);
      if (this.list.data.length) this.setInfo(this.list.data[0]);
      return this.list.data;
    });
  }

  resetUser() {
    this.setInfo();
    this.setList();
  }
}
