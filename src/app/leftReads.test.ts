import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { InvoiceFiles } from '@/pages/payments/invoice/InvoiceFiles';
import { settled, showScreens, signedIn, useSandbox } from '../../sandbox/testing';
import { assembleStores } from './stores';

const sandbox = useSandbox();
assembleStores();
const { nav, updateMobile } = rootStore;

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  showScreens('HomeTab', 'Former');
});

test.each<[string, () => Promise<unknown>]>([
  ['config/by-code', () => CompositeDialogs.tapContactCustomerService()],
  ['mobile-change-record/verify-ways', () => updateMobile.setMobileWithVerifyWays('13800000001', true)],
])('whoever leaves while %s is under way is neither kept nor led elsewhere', async (path, begin) => {
  const navigate = jest.spyOn(nav, 'navigate');
  const release = sandbox().hold(path);
  quietly(begin());
  await settled();
  expect(toasts.loading).not.toBeNull();
  showScreens('HomeTab');
  await settled();
  expect(toasts.loading?.isBlocking).toBeFalsy();
  release();
  await settled();
  expect([toasts.loading, navigate.mock.calls]).toEqual([null, []]);
});

test('a PDF that goes up is there for whoever has looked at a message meanwhile', async () => {
  simulation.answer('documents.pick', 'succeed', { uri: 'a.pdf', name: 'a.pdf', type: 'application/pdf' });
  const release = sandbox().hold('cos/auth');
  const invoice = new InvoiceFiles();
  const added = invoice.addPdf();
  await settled();
  showScreens('HomeTab', 'Former', 'Message');
  await settled();
  showScreens('HomeTab', 'Former');
  release();
  await added;
  expect(invoice.pdf_files).toHaveLength(1);
});
