/** @jest-environment jsdom */
import { setTransport } from 'kovan-util/api';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { UploadImages } from './UploadImages';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('private pictures have their slots, and others can be added, before their URLs are known', async () => {
  setTransport(() => new Promise(() => {}));
  const page = document.createElement('div');
  const root = createRoot(page);
  await act(async () => root.render(<UploadImages secret data={['/a.jpg', '/b.jpg']} />));
  const names = [...page.querySelectorAll('[aria-label]')].map((one) => one.getAttribute('aria-label'));
  expect(names).toEqual(['图片1', '删除图片1', '图片2', '删除图片2', '添加图片']);
  act(() => root.unmount());
});
