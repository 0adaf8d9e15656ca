import { get, post, typedParams } from 'kovan-util/service';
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

/** Requests about the bank accounts that receive a venue's money. */
export const managerBankService = {
  getStadiumManagerBankList: get('stadium-manager-bank/list').returns<BankAccount[] | null>(),
  getBankList: get('bank/list').returns<Bank[] | null>(),
  postStadiumManagerBank: post(
    'stadium-manager-bank/add',
    typedParams<{ bank_id: number; bank_name: string; card_no: string; card_name: string }>,
  ),
  getFinanceRecord: get('stadium-manager/finance-record', {
    stadium_id: 0,
    retryTime: 3,
  }).returns<FinanceRecord | null>(),
  postFinanceInfo: post(
    'stadium-manager/save-finance-info',
    typedParams<FinanceForm & { stadium_id: number }>,
  ),
};
