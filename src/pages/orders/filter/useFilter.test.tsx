/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { act, createContext, useContext } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { useFilter } from './useFilter';

const mockFocus = createContext(true);
const mockUseFocus = () => useContext(mockFocus);
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockUseFocus() }));
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
assembleStores();

const { billSearch } = rootStore;
const asked: Record<string, number | undefined> = {};

function List({ name }: { name: string }) {
  asked[name] = useFilter(billSearch, 0, () => billSearch.params)?.query.stage;
  return null;
}

test('the filters are those of the list on top, also after another one lay over it', () => {
  const root = createRoot(document.createElement('div'));
  const show =
    (...names: string[]) =>
    (top: string) =>
      act(() =>
        root.render(
          names.map((name) => (
            <mockFocus.Provider key={name} value={name === top}>
              <List name={name} />
            </mockFocus.Provider>
          )),
        ),
      );
  show('lower')('lower');
  act(billSearch.setStatus(3));
  show('lower', 'upper')('upper');
  expect(billSearch.status).toBe(0);
  act(billSearch.setStatus(1));
  show('lower', 'upper')('lower');
  show('lower')('lower');
  expect([billSearch.status_text, asked]).toEqual(['已取消', { lower: 3, upper: 1 }]);
  act(billSearch.setStatus(2));
  expect(asked).toEqual({ lower: 2, upper: 1 });
  act(() => root.unmount());
  expect(billSearch.status).toBe(0);
});
