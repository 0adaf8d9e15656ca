import { fields, post } from 'kovan-util/service';

interface Records {
  stadium_id: number;
  /** Joined by commas. */
  settlement_ids: string;
}

/** The invoices that a venue owes the platform for what it has transferred out. */
export const invoiceService = {
  /** Sends the amount to invoice to the manager's phone. */
  postSend: post('invoice/send', fields<Records>),
  postFile: post('invoice/add', fields<{ stadium_id: number; pic_url: string }>),
  postUpload: post('invoice/upload', fields<Records & { pic_urls: string }>),
};
