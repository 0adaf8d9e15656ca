import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { BOOKING_WHOLE_STATUS } from '@/stores/online/checklist';
import { blocksOf } from '../../../sandbox/areas/blocks';
import { showScreens, signInAs, useSandbox } from '../../../sandbox/testing';
import { statusChecks } from './statusChecks';

const sandbox = useSandbox();
assembleStores();

test('a manager who has left the checklist sees no question on the next screen', async () => {
  signInAs(sandbox(), 1);
  rootStore.stadium.setInfo({ id: 101 });
  blocksOf(sandbox().world).splice(0);
  const confirmSpy = jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);
  showScreens('HomeTab');
  expect(await statusChecks[BOOKING_WHOLE_STATUS]!()).toBe(0);
  expect(confirmSpy).not.toHaveBeenCalled();
});
