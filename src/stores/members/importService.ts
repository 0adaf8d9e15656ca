import type { ContactRecord } from 'kovan-contact/records';
import { jsonBody, post, typedParams } from 'kovan-util/service';

export const importService = {
  /** Submits a spreadsheet for the platform to import. `excel` is its path in the private bucket. */
  postExcel: post('stadium-enter-apply/upload-vip-excel', typedParams<{ stadium_id: number; excel: string }>),
  /** Sends contacts to the servers. Only pass contacts that the manager has chosen. */
  postChosenContacts: post('user-action/save', (contacts: ContactRecord[]) => ({ contacts }), jsonBody, true),
};
