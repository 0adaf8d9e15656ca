import type { ContactRecord } from 'kovan-contact/records';
import { fields, jsonBody, post } from 'kovan-util/service';

export const importService = {
  /** A spreadsheet in the private bucket, for the platform to import. */
  postExcel: post('stadium-enter-apply/upload-vip-excel', fields<{ stadium_id: number; excel: string }>),
  /** Only ever those whom the manager has chosen. */
  postChosenContacts: post('user-action/save', (contacts: ContactRecord[]) => ({ contacts }), jsonBody, true),
};
