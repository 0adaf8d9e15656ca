import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, useSandbox } from '../../../../sandbox/testing';
import { showPreviewHint } from './previewHint';

const sandbox = useSandbox();
assembleStores();
const { nav, stadium } = rootStore;
const show = (name: string) => nav.setRootState({ routes: [{ name, key: name }] });

test('a hint that comes late stays away from the next screen, and shows on the next visit', async () => {
  signedIn(sandbox(), 2);
  stadium.setInfo({ id: 103 });
  show('StadiumManagePage');
  const start = jest.fn();
  const release = sandbox().hold('stadium/check-stadium-photo');
  const late = quietly(showPreviewHint(start));
  await settled();
  show('StadiumManageAnnouncePage');
  release();
  await late;
  expect(start).not.toHaveBeenCalled();

  show('StadiumManagePage');
  await showPreviewHint(start);
  expect(start).toHaveBeenCalledTimes(1);
});
