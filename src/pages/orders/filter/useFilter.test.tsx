/** @jest-environment jsdom */
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { act, createContext, useContext } from 'react';
import { createRoot } from 'react-dom/client';
import { assembleStores } from '@/app/stores';
import { byPlay } from '@/stores/orders/presets';
import { useFilter, useSearch } from './useFilter';

const mockFocus = createContext(true);
const mockUseFocus = () => useContext(mockFocus);
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockUseFocus() }));
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
assembleStores();

afterEach(() => setClock());

const { billSearch } = rootStore;
const asked: Record<string, number | undefined> = {};

function List({ name }: { name: string }) {
  asked[name] = useFilter(billSearch, 0, () => billSearch.params)?.query.stage;
  return null;
}

const months: (string | undefined)[] = [];

function Month() {
  const asked = useFilter(billSearch, byPlay, () => billSearch.params);
  months.push(asked?.query.valid_time_start?.slice(0, 7));
  return null;
}

function Search() {
  useSearch(billSearch, () => billSearch.search_key);
  return null;
}

test('a search screen leaves the list beneath it its own word', () => {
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

test('a list that lies open goes with the month, but not from a period that was picked', () => {
  setClock('2026-05-31 23:59:00');
  const root = createRoot(document.createElement('div'));
  act(() => root.render(<Month />));
  act(() => setClock('2026-06-01 00:01:00'));
  expect(months.slice(-2)).toEqual(['2026-05', '2026-06']);
  act(() => {
    billSearch.times = billSearch.times.map((one) => ({ ...one, from: '2026-06-03 00:00:00' }));
    billSearch.submitList();
  });
  const drawn = months.length;
  act(() => setClock('2026-06-02 00:01:00'));
  expect([months.at(-1), months.length]).toEqual(['2026-06', drawn]);
  act(() => root.unmount());
});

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
