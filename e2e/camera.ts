import type { Page } from '@playwright/test';
import config, { wholeBrowser } from '../playwright.config';
import { expect } from './app';
import { button } from './steps';

const { launchOptions } = config.use!;

/**
 * For `test.use`: the pages count as safe ones, which alone get a camera, and the browser makes one up. It takes a whole
 * browser, as films do.
 */
export const fakeCamera = {
  permissions: ['camera', 'microphone'],
  launchOptions: {
    ...launchOptions,
    executablePath: wholeBrowser,
    args: [
      ...launchOptions!.args!,
      '--unsafely-treat-insecure-origin-as-secure=http://app.test',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
    ],
  },
};

/** Keeps every stream that a camera gives, to see later whether it was switched off. */
export async function watchCameras(page: Page) {
  await page.addInitScript(() => {
    const media = navigator.mediaDevices;
    const open = media.getUserMedia.bind(media);
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, { tracks });
    media.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      tracks.push(...stream.getTracks());
      return stream;
    };
  });
  return () =>
    page.evaluate(
      () => (window as any).tracks.filter((track: MediaStreamTrack) => track.readyState === 'live').length,
    );
}

/** Records a video as long as a contract needs it, and keeps it. */
export async function recordVideo(page: Page) {
  await expect(button(page, /开始录制/)).toBeEnabled();
  await button(page, /开始录制/).press('Enter');
  await expect(page.getByText('录制中 00:10')).toBeVisible({ timeout: 20_000 });
  await button(page, /结束录制/).press('Enter');
  await button(page, '保存').click();
  await button(page, '确认保存').click();
}
