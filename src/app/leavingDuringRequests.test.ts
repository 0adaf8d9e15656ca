import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { InvoiceFiles } from '@/pages/payments/invoice/InvoiceFiles';
import { settled, showScreens, signInAs, useSandbox } from '../../sandbox/testing';
import { assembleStores } from './stores';

const sandbox = useSandbox();
assembleStores();
const { nav, updateMobile } = rootStore;

beforeEach(() => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  showScreens('HomeTab', 'Former');
});

test.each<[string, () => Promise<unknown>]>([
  ['config/by-code', () => CompositeDialogs.tapContactCustomerService()],
  ['mobile-change-record/verify-ways', () => updateMobile.setMobileWithVerifyWays('13800000001', true)],
])(
  'leaving a screen during the request %s is possible at once, and its response opens nothing',
  async (path, startRequest) => {
    const navigate = jest.spyOn(nav, 'navigate');
    const release = sandbox().holdReplies(path);
    ignoreFailure(startRequest());
    await settled();
    expect(toasts.loading).not.toBeNull();
    showScreens('HomeTab');
    await settled();
    expect(toasts.loading?.isBlocking).toBeFalsy();
    release();
    await settled();
    expect([toasts.loading, navigate.mock.calls]).toEqual([null, []]);
  },
);

test('a PDF is still added if the user looked at another screen during the upload', async () => {
  simulation.answer('documents.pick', 'succeed', { uri: 'a.pdf', name: 'a.pdf', type: 'application/pdf' });
  const release = sandbox().holdReplies('cos/auth');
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
