import { rootStore } from 'kovan-state/rootStore';
import { type PageOptions, page } from '@/components/screen/page';
import type { InvoiceIndexParams } from './InvoiceIndexPage';
import type { Selection } from './selection';

/**
 * Options for the pages after the selection page. A URL can't hold the selected records with their amounts,
 * so a link to these pages opens the selection page instead.
 */
const laterStep: PageOptions = { step: true, instead: () => 'InvoiceIndexPage' };

export const invoiceRoutes = {
  // The back arrow in the header always goes back one screen. The back key may return to the home screen
  // instead: see `useReturnTo`.
  InvoiceIndexPage: page<InvoiceIndexParams>(() => import('./InvoiceIndexPage'), '开发票', {
    header: { fixedTitle: true, onBack: () => rootStore.nav.pop() },
    address: ['prevMonth', 'selectedAll', 'settleIds', 'fromPage', 'to'],
  }),
  InvoiceCreatePage: page<{ settleMap: Selection; fromPage?: string }>(
    () => import('./InvoiceCreatePage'),
    '开发票',
    laterStep,
  ),
  InvoiceUploadPage: page<{ settleIds: string[]; fromPage?: string }>(
    () => import('./InvoiceUploadPage'),
    '上传发票',
    laterStep,
  ),
};
