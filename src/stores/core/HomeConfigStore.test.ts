import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { assembleStores } from '@/app/stores';
import { useSandbox } from '../../../sandbox/testing';

useSandbox();
assembleStores();

test("the home screen's dialogs appear one at a time, and only while nothing covers it", () => {
  const { config, nav } = rootStore;
  const shown: unknown[] = [];
  const end = eventBus.on('HomeTextAd', ({ title }) => shown.push(title));
  const showScreen = (name: string, history: object[] = []) =>
    nav.setRootState({ routes: [{ name, key: name, state: { type: 'drawer', history } }] } as any);

  showScreen('HandBooking');
  for (const title of ['first', 'second']) config.addHomeDialog({ name: 'HomeTextAd', title });
  showScreen('HomeTab', [{ type: 'drawer' }]);
  expect(shown).toEqual([]);
  showScreen('HomeTab');
  expect(shown).toEqual(['first']);
  showScreen('HandBooking');
  config.checkNextDialog();
  expect(shown).toEqual(['first']);
  showScreen('HomeTab');
  expect(shown).toEqual(['first', 'second']);
  end();
});
