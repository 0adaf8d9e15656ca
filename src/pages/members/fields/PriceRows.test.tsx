/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { PriceRows } from './PriceRows';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test.each(['kind', 'member', 'rights'] as const)(
  'the form "%s" takes the discount in per cent and shows an example',
  async (form) => {
    const page = document.body.appendChild(document.createElement('div'));
    const root = createRoot(page);
    const rows = [{ mode: 0, org_price: 8000, new_price: 90 }];
    const props = { form, rows, mode: 1, onChange() {}, onEmpty() {} };
    await act(async () => root.render(<PriceRows {...props} />));
    expect(page.textContent).toMatch(/8折填80.*订场折扣%$/);
    await act(async () => root.unmount());
  },
);
