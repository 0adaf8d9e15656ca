import { post, typedParams } from 'kovan-util/service';

interface InvoiceParams {
  stadium_id: number;
  /** Ids, separated by commas. */
  settlement_ids: string;
}

/**
 * Requests about the invoices that a venue has to send to the company that runs the platform, for the money
 * that was transferred to the venue.
 */
export const invoiceService = {
  /** Sends the manager a text message with the amount to invoice. */
  postSend: post('invoice/send', typedParams<InvoiceParams>),
  postFile: post('invoice/add', typedParams<{ stadium_id: number; pic_url: string }>),
  postUpload: post('invoice/upload', typedParams<InvoiceParams & { pic_urls: string }>),
};
