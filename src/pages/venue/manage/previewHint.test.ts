import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signInAs, useSandbox } from '../../../../sandbox/testing';
import { showPreviewHint } from './previewHint';

const sandbox = useSandbox();
assembleStores();
const { stadium } = rootStore;

test("a late hint doesn't appear on the next screen, but on the next visit", async () => {
  signInAs(sandbox(), 2);
  stadium.setInfo({ id: 103 });
  showScreens('StadiumManagePage');
  const start = jest.fn();
  const release = sandbox().holdReplies('stadium/check-stadium-photo');
  const late = ignoreFailure(showPreviewHint(start));
  await settled();
  showScreens('StadiumManageAnnouncePage');
  release();
  await late;
  expect(start).not.toHaveBeenCalled();

  showScreens('StadiumManagePage');
  await showPreviewHint(start);
  expect(start).toHaveBeenCalledTimes(1);
});
