import { Recording } from './Recording';

/**
 * Returns a camera whose recordings end like real ones: when they are stopped, or at their maximum length.
 */
function fakeCamera() {
  let end = (_: string) => {};
  return {
    takePicture: async () => '',
    record: (maxSeconds: number) =>
      new Promise<string>((resolve) => {
        end = resolve;
        setTimeout(() => resolve('file:///own-end.mp4'), maxSeconds * 1000);
      }),
    stop: jest.fn(() => end('file:///stopped.mp4')),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceSeconds = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

test.each([
  ['runs to its limit', 15, [], 15],
  ['ends at once when its limit drops below its duration', 60, [[20, 15]], 20],
  ['goes on when its limit rises', 15, [[10, 60]], 60],
] as [string, number, [number, number][], number][])(
  'a recording %s',
  async (_, limit, changes, duration) => {
    const recording = new Recording(limit, 60);
    const video = recording.start(fakeCamera());
    for (const [after, next] of changes) {
      await advanceSeconds(after);
      recording.limit = next;
    }
    await advanceSeconds(70);
    expect(await video).toMatchObject({ duration });
    expect(recording).toMatchObject({ isOn: false, seconds: 0 });
  },
);

test('a double tap does not stop the recording, and an abandoned recording does not affect the next one', async () => {
  const [recording, abandonedCamera] = [new Recording(60), fakeCamera()];
  const first = recording.start(abandonedCamera);
  recording.stop();
  expect(abandonedCamera.stop).not.toHaveBeenCalled();
  await advanceSeconds(2);
  recording.reset();

  const camera = fakeCamera();
  const second = recording.start(camera);
  await advanceSeconds(3);
  abandonedCamera.stop();
  await first;
  expect(recording).toMatchObject({ isOn: true, seconds: 3 });
  recording.stop();
  expect(await second).toEqual({ url: 'file:///stopped.mp4', duration: 3, isInterrupted: false });
});

test('releasing the button at once still records one second, and a recording that nobody stopped counts as interrupted', async () => {
  const [recording, camera] = [new Recording(60), fakeCamera()];
  const shortVideo = recording.start(camera);
  recording.release();
  await advanceSeconds(1);
  expect(await shortVideo).toMatchObject({ duration: 1, isInterrupted: false });

  const interruptedVideo = recording.start(camera);
  await advanceSeconds(20);
  camera.stop();
  expect(await interruptedVideo).toMatchObject({ duration: 20, isInterrupted: true });
});

test('the time needed to write the file does not count towards the duration', async () => {
  const recording = new Recording(15);
  const video = recording.start({ ...fakeCamera(), stop() {} });
  await advanceSeconds(9);
  recording.release();
  await advanceSeconds(20);
  expect(await video).toMatchObject({ duration: 9, isInterrupted: false });
});
