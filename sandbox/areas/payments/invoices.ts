import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { payoutOf } from '../finance/payout';
import { settlementsOf, settlementsOfLastMonth } from '../orders/settlements';
import { venueOf } from '../venue';

const registeredFiles = perWorld(() => new Set<string>());

/**
 * Returns the settlements that the request lists. Refuses those of other venues, and those that already have
 * an invoice.
 */
function requestedSettlements(call: Call) {
  requireFields(call.params, 'stadium_id', 'settlement_ids');
  const venue = venueOf(call).id;
  return String(call.params.settlement_ids)
    .split(',')
    .map((id) => {
      const record = settlementsOf(call.world).find(
        (one) => one.id === Number(id) && one.stadium_id === venue,
      );
      if (record?.invoice_status) refuse('所选记录已上传发票');
      return record ?? refuse('结算记录不存在');
    });
}

export const invoices: Routes = {
  'POST invoice/send': (call) => ({ count: requestedSettlements(call).length }),
  'POST invoice/add': ({ world, params }) => {
    requireFields(params, 'stadium_id', 'pic_url');
    registeredFiles(world).add(params.pic_url);
    return { pic_url: params.pic_url };
  },
  'POST invoice/upload': (call) => {
    const { world, params } = call;
    requireFields(params, 'pic_urls');
    const records = requestedSettlements(call);
    if (!params.pic_urls.split(',').every((path: string) => registeredFiles(world).has(path)))
      refuse('发票文件不存在');
    for (const record of records) record.invoice_status = 1;
    const venue = venueOf(call).id;
    const payout = payoutOf(world, venue);
    if (
      payout.obstacle === 'invoice' &&
      settlementsOfLastMonth(world, venue).every((one) => one.invoice_status)
    )
      payout.obstacle = 'none';
    return { count: records.length };
  },
};
