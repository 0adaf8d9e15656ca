import { get, post } from 'kovan-util/service';

/** The accounts to which a venue manager's money is paid. */
export const managerBankService = {
  getStadiumManagerBankList: get('stadium-manager-bank/list'),
  getBankList: get('bank/list'),
  postStadiumManagerBank: post('stadium-manager-bank/add'),
};
