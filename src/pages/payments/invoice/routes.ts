import { rootStore } from 'kovan-state/rootStore';
import { page } from '@/components/screen/page';

export const invoiceRoutes = {
  // Its arrow goes one screen back, also where the back key leads to the home.
  InvoiceIndexPage: page(() => import('./InvoiceIndexPage'), '开发票', {
    header: { fixedTitle: true, onBack: () => rootStore.nav.pop() },
  }),
  InvoiceCreatePage: page(() => import('./InvoiceCreatePage'), '开发票'),
  InvoiceUploadPage: page(() => import('./InvoiceUploadPage'), '上传发票'),
};
