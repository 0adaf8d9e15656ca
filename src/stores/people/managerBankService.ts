import { fields, get, post } from 'kovan-util/service';

export interface Bank {
  id: number;
  bank_name: string;
  type?: number;
}

export interface BankAccount {
  id?: number;
  card_no?: string;
  card_name?: string;
  bank_name?: string;
  phone?: string;
}

/** The accounts to which a venue manager's money is paid. */
export const managerBankService = {
  getStadiumManagerBankList: get('stadium-manager-bank/list').gives<BankAccount[] | null>(),
  getBankList: get('bank/list').gives<Bank[] | null>(),
  postStadiumManagerBank: post(
    'stadium-manager-bank/add',
    fields<{ bank_id: number; bank_name: string; card_no: string; card_name: string }>,
  ),
};
