import { fields, get, post } from 'kovan-util/service';
import type { FinanceForm, FinanceRecord } from './financeForm';

export interface Bank {
  id: number;
  bank_name: string;
  type?: number;
}

export interface BankAccount {
  id?: number;
  bank_id?: number;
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
  getFinanceRecord: get('stadium-manager/finance-record', {
    stadium_id: 0,
    retryTime: 3,
  }).gives<FinanceRecord | null>(),
  postFinanceInfo: post('stadium-manager/save-finance-info', fields<FinanceForm & { stadium_id: number }>),
};
