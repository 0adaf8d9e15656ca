import { createElement } from 'react';
import { renderToString } from 'react-dom/server';
import { lazy } from './lazy';

test('a screen that is already loaded shows at once, and one that failed to load is loaded again', async () => {
  const screen = { default: () => 'grid' };
  const fetch = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(screen);
  const Screen = lazy(fetch);
  await expect(Screen.load()).rejects.toThrow('offline');
  expect(renderToString(createElement(Screen))).toBe('');
  await Screen.load();
  expect(renderToString(createElement(Screen))).toBe('grid');
});
