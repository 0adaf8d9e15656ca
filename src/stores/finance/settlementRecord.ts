import { toJson } from 'kovan-util/tools';
import { observable } from 'mobx';
import type { SettleType } from './codes';
import { SettlementStatementStore } from './SettlementStatementStore';
import type { SettlementRecordRow } from './types';

/** A settlement record. Each screen has its own instance. */
export class SettlementRecord extends SettlementStatementStore {
  @observable accessor id = 0;
  @observable accessor total_money = 0;
  @observable accessor audit_status = 0;
  @observable accessor invoice_status = 0;

  static of(record: Partial<SettlementRecordRow>): SettlementRecord {
    const instance = new SettlementRecord();
    instance.setInfoByRecord(record);
    return instance;
  }

  setInfoByRecord(record: Partial<SettlementRecordRow>) {
    const items = toJson<unknown>(record.items, []);
    this.setList(Array.isArray(items) ? items : []);
    this.id = Number(record.id) || 0;
    this.audit_status = Number(record.audit_status) || 0;
    this.invoice_status = Number(record.invoice_status) || 0;
    this.date_from = record.date_from ?? '';
    this.date_end = record.date_end ?? '';
    this.total_money = Number(record.total_money) || 0;
    this.settle_money = Number(record.settle_money) || 0;
    this.pure_earning = this.settle_money || Number(record.earning) || 0;
    this.settle_type = (Number(record.settle_type) || 0) as SettleType;
    this.isLoaded = true;
  }
}
