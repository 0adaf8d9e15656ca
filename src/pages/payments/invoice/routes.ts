import { rootStore } from 'kovan-state/rootStore';
import { page } from '@/components/screen/page';
import type { InvoiceIndexParams } from './InvoiceIndexPage';
import type { Selection } from './selection';

export const invoiceRoutes = {
  // Its arrow goes one screen back, also where the back key leads to the home.
  InvoiceIndexPage: page<InvoiceIndexParams>(() => import('./InvoiceIndexPage'), '开发票', {
    header: { fixedTitle: true, onBack: () => rootStore.nav.pop() },
    address: ['prevMonth', 'selectedAll', 'settleIds'],
  }),
  InvoiceCreatePage: page<{ settleMap: Selection; fromPage?: string }>(
    () => import('./InvoiceCreatePage'),
    '开发票',
    { unkept: 'settleMap' },
  ),
  InvoiceUploadPage: page<{ settleIds: string[]; fromPage?: string }>(
    () => import('./InvoiceUploadPage'),
    '上传发票',
    { unkept: 'settleIds' },
  ),
};
