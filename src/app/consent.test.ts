import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { settled, told } from '../../sandbox/testing';
import { askConsent } from './consent';
import { registerStartStores } from './startStores';

registerStartStores();

test('whoever refuses on an iPhone, where no app ends itself, is told why the question stays', async () => {
  jest.replaceProperty(device, 'os', 'ios');
  const { alertOther } = rootStore;
  askConsent();
  await settled();
  expect(alertOther.config.cancelText).toBe('拒绝');
  alertOther.tapCancel();
  await settled();
  expect([told(), alertOther.config.state]).toEqual(['同意后才能使用场馆管家', true]);
});
