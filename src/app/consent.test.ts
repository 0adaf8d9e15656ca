import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { currentToast, settled } from '../../sandbox/testing';
import { askConsent } from './consent';
import { registerStartStores } from './startStores';

registerStartStores();

test('on an iPhone, where apps cannot close themselves, declining explains why the consent dialog stays open', async () => {
  jest.replaceProperty(device, 'os', 'ios');
  const { alertOther } = rootStore;
  askConsent();
  await settled();
  expect(alertOther.config.cancelText).toBe('拒绝');
  alertOther.tapCancel();
  await settled();
  expect([currentToast(), alertOther.config.state]).toEqual(['同意后才能使用场馆管家', true]);
});
