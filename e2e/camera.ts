import type { Page } from '@playwright/test';
import config, { fullBrowserPath } from '../playwright.config';
import { expect } from './app';
import { button } from './steps';

const { launchOptions } = config.use!;

/**
 * Options for `test.use` that give pages a fake camera. Browsers allow cameras only on secure origins, so the
 * app's origin is treated as one. Cameras need the full browser, not the headless shell that most tests use.
 */
export const fakeCamera = {
  permissions: ['camera', 'microphone'],
  launchOptions: {
    ...launchOptions,
    executablePath: fullBrowserPath,
    args: [
      ...launchOptions!.args!,
      '--unsafely-treat-insecure-origin-as-secure=http://app.test',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
    ],
  },
};

/**
 * Collects the tracks of all cameras and microphones that the page opens. Returns a function that counts
 * those still running.
 */
export async function watchCameras(page: Page) {
  await page.addInitScript(() => {
    const media = navigator.mediaDevices;
    const open = media.getUserMedia.bind(media);
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, { tracks });
    media.getUserMedia = async (constraints) => {
      const stream = await open(constraints);
      tracks.push(...stream.getTracks());
      return stream;
    };
  });
  return () =>
    page.evaluate(
      () => (window as any).tracks.filter((track: MediaStreamTrack) => track.readyState === 'live').length,
    );
}

/** Records a signing video of the required length and saves it. */
export async function recordVideo(page: Page) {
  await expect(button(page, /开始录制/)).toBeEnabled();
  await button(page, /开始录制/).press('Enter');
  await expect(page.getByText('录制中 00:10')).toBeVisible({ timeout: 20_000 });
  await button(page, /结束录制/).press('Enter');
  await button(page, '保存').click();
  await button(page, '确认保存').click();
}
