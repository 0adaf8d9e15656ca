/** @jest-environment jsdom */
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { unreachableFailure } from 'kovan-util/apiResult';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { PageBoundary } from './PageBoundary';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

function Broken({ cause }: { cause: Error }): null {
  throw cause;
}

test.each([
  [
    'a bundle failed to load',
    Object.assign(new Error('Loading failed'), { name: 'AsyncRequireError' }),
    '请检查网络后重试',
  ],
  ['stores failed to load', unreachableFailure(), '请检查网络后重试'],
  ['a programming error', new TypeError('Cannot read properties of undefined'), '请稍后重试'],
])('the page says what to do after %s', async (_, cause, advice) => {
  jest.spyOn(console, 'error').mockImplementation();
  rootStore.addMulti({ dev: Object.assign(new Base(), { add() {} }) as any });
  const page = document.createElement('div');
  const root = createRoot(page);
  await act(async () =>
    root.render(
      <PageBoundary navigation={{} as any}>
        <Broken cause={cause} />
      </PageBoundary>,
    ),
  );
  expect(page.textContent).toContain(`页面打开失败，${advice}`);
  act(() => root.unmount());
});
