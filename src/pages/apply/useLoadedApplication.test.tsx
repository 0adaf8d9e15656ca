/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { useLoadedApplication } from './useLoadedApplication';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

assembleStores();
const { applyController: apply, auth } = rootStore;

function Page() {
  useLoadedApplication();
  return null;
}

test.each([
  ['a request that was replaced by one of another page is repeated', undefined, 2],
  ['a request is not repeated once the servers have ended the session', 403, 1],
])('%s', async (_, code, times) => {
  auth.is_master = true;
  const getInfo = jest.spyOn(apply, 'getStadiumInfo').mockReset();
  getInfo.mockImplementationOnce(async () => {
    await delay(1);
    throw new Failure('', { code, stale: true });
  });
  const root = createRoot(document.createElement('div'));
  await act(async () => root.render(<Page />));
  await act(() => delay(100));
  expect(getInfo).toHaveBeenCalledTimes(times);
  act(() => root.unmount());
});
