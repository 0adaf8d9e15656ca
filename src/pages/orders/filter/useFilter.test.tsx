/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { act, createContext, useContext } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { playTime } from '@/stores/orders/presets';
import { useFilter, useSearch } from './useFilter';

const mockFocus = createContext(true);
const mockUseFocus = () => useContext(mockFocus);
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockUseFocus() }));
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
assembleStores();

afterEach(() => setClock());

const { billSearch } = rootStore;
const requestedStages: Record<string, number | undefined> = {};

function List({ name }: { name: string }) {
  requestedStages[name] = useFilter(billSearch, 0, () => billSearch.params)?.query.stage;
  return null;
}

const months: (string | undefined)[] = [];

function Month() {
  const submitted = useFilter(billSearch, playTime, () => billSearch.params);
  months.push(submitted?.query.valid_time_start?.slice(0, 7));
  return null;
}

function Search() {
  useSearch(billSearch, () => billSearch.search_key);
  return null;
}

test('a search screen does not change the search text of the list below it', () => {
  const root = createRoot(document.createElement('div'));
  const show = (isListOnTop: boolean, hasSearch: boolean) =>
    act(() =>
      root.render(
        <>
          <mockFocus.Provider value={isListOnTop}>
            <List name="lower" />
          </mockFocus.Provider>
          {hasSearch && <Search />}
        </>,
      ),
    );
  show(true, false);
  act(() => {
    billSearch.setSearchKey('吴敏');
    billSearch.submitList();
  });
  show(false, true);
  billSearch.setSearchKey('郑晓东');
  // The search screen is still sliding out when the list is on top again.
  show(true, true);
  show(true, false);
  expect(billSearch.search_key).toBe('吴敏');
  act(() => root.unmount());
});

test('an open list follows the change of month, but keeps a period that was picked', () => {
  setClock('2026-05-31 23:59:00');
  const root = createRoot(document.createElement('div'));
  act(() => root.render(<Month />));
  act(() => setClock('2026-06-01 00:01:00'));
  expect(months.slice(-2)).toEqual(['2026-05', '2026-06']);
  act(() => {
    billSearch.times = billSearch.times.map((one) => ({ ...one, from: '2026-06-03 00:00:00' }));
    billSearch.submitList();
  });
  const renderCount = months.length;
  act(() => setClock('2026-06-02 00:01:00'));
  expect([months.at(-1), months.length]).toEqual(['2026-06', renderCount]);
  act(() => root.unmount());
});

test('the filters belong to the list on top, and are restored when a list above it closes', () => {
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
  expect([billSearch.status_text, requestedStages]).toEqual(['已取消', { lower: 3, upper: 1 }]);
  act(billSearch.setStatus(2));
  expect(requestedStages).toEqual({ lower: 2, upper: 1 });
  act(() => root.unmount());
  expect(billSearch.status).toBe(0);
});
