import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signedIn, useSandbox } from '../../../../sandbox/testing';
import { showPreviewHint } from './previewHint';

const sandbox = useSandbox();
assembleStores();
const { stadium } = rootStore;

test('a hint that comes late stays away from the next screen, and shows on the next visit', async () => {
  signedIn(sandbox(), 2);
  stadium.setInfo({ id: 103 });
  showScreens('StadiumManagePage');
  const start = jest.fn();
  const release = sandbox().hold('stadium/check-stadium-photo');
  const late = quietly(showPreviewHint(start));
  await settled();
  showScreens('StadiumManageAnnouncePage');
  release();
  await late;
  expect(start).not.toHaveBeenCalled();

  showScreens('StadiumManagePage');
  await showPreviewHint(start);
  expect(start).toHaveBeenCalledTimes(1);
});
