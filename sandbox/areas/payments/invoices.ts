import { type Call, need, type Routes, refuse } from '../../types';
import { part } from '../../world';
import { payoutOf } from '../finance/payout';
import { ofLastMonth, settlementsOf } from '../orders/settlements';
import { venueOf } from '../venue';

const registered = part(() => new Set<string>());

/** The records that a request names. All are the venue's, and none has its invoice yet. */
function named(call: Call) {
  need(call.params, 'stadium_id', 'settlement_ids');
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
  'POST invoice/send': (call) => ({ count: named(call).length }),
  'POST invoice/add': ({ world, params }) => {
    need(params, 'stadium_id', 'pic_url');
    registered(world).add(params.pic_url);
    return { pic_url: params.pic_url };
  },
  'POST invoice/upload': (call) => {
    const { world, params } = call;
    need(params, 'pic_urls');
    const records = named(call);
    if (!params.pic_urls.split(',').every((path: string) => registered(world).has(path)))
      refuse('发票文件不存在');
    for (const record of records) record.invoice_status = 1;
    const venue = venueOf(call).id;
    const payout = payoutOf(world, venue);
    if (payout.obstacle === 'invoice' && ofLastMonth(world, venue).every((one) => one.invoice_status))
      payout.obstacle = 'none';
    return { count: records.length };
  },
};
