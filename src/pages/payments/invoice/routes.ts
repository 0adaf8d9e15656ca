import { rootStore } from 'kovan-state/rootStore';
import { type PageOptions, page } from '@/components/screen/page';
import type { InvoiceIndexParams } from './InvoiceIndexPage';
import type { Selection } from './selection';

/** An address can't name the records with their amounts: it leads to their choice. */
const later: PageOptions = { step: true, instead: () => 'InvoiceIndexPage' };

export const invoiceRoutes = {
  // Its arrow goes one screen back, also where the back key leads to the home.
  InvoiceIndexPage: page<InvoiceIndexParams>(() => import('./InvoiceIndexPage'), '开发票', {
    header: { fixedTitle: true, onBack: () => rootStore.nav.pop() },
    address: ['prevMonth', 'selectedAll', 'settleIds', 'fromPage', 'to'],
  }),
  InvoiceCreatePage: page<{ settleMap: Selection; fromPage?: string }>(
    () => import('./InvoiceCreatePage'),
    '开发票',
    later,
  ),
  InvoiceUploadPage: page<{ settleIds: string[]; fromPage?: string }>(
    () => import('./InvoiceUploadPage'),
    '上传发票',
    later,
  ),
};
