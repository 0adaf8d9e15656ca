import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { BOOKING_WHOLE_STATUS } from '@/stores/online/checklist';
import { blocksOf } from '../../../sandbox/areas/blocks';
import { showScreens, signedIn, useSandbox } from '../../../sandbox/testing';
import { findings } from './findings';

const sandbox = useSandbox();
assembleStores();

test('whoever has left the checklist is asked nothing on the next screen', async () => {
  signedIn(sandbox(), 1);
  rootStore.stadium.setInfo({ id: 101 });
  blocksOf(sandbox().world).splice(0);
  const ask = jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(true);
  showScreens('HomeTab');
  expect(await findings[BOOKING_WHOLE_STATUS]!()).toBe(0);
  expect(ask).not.toHaveBeenCalled();
});
