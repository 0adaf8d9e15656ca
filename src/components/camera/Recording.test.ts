import { Recording } from './Recording';

/** It ends as a real one does: when it is told to, or after its longest time. */
function fakeCamera() {
  let end = (_: string) => {};
  return {
    takePicture: async () => '',
    record: (mostSeconds: number) =>
      new Promise<string>((resolve) => {
        end = resolve;
        setTimeout(() => resolve('file:///own-end.mp4'), mostSeconds * 1000);
      }),
    stop: jest.fn(() => end('file:///stopped.mp4')),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

test.each([
  ['runs to its limit', 15, [], 15],
  ['is cut to what it has when its limit falls below that', 60, [[20, 15]], 20],
  ['goes on when its limit rises', 15, [[10, 60]], 60],
] as [string, number, [number, number][], number][])('%s', async (_, limit, changes, duration) => {
  const recording = new Recording(limit, 60);
  const video = recording.start(fakeCamera());
  for (const [after, next] of changes) {
    await pass(after);
    recording.limit = next;
  }
  await pass(70);
  expect(await video).toMatchObject({ duration });
  expect(recording).toMatchObject({ isOn: false, seconds: 0 });
});

test('the second of two fast taps ends nothing, and one that was left disturbs no later one', async () => {
  const [recording, left] = [new Recording(60), fakeCamera()];
  const first = recording.start(left);
  recording.stop();
  expect(left.stop).not.toHaveBeenCalled();
  await pass(2);
  recording.forget();

  const camera = fakeCamera();
  const second = recording.start(camera);
  await pass(3);
  left.stop();
  await first;
  expect(recording).toMatchObject({ isOn: true, seconds: 3 });
  recording.stop();
  expect(await second).toEqual({ url: 'file:///stopped.mp4', duration: 3, isCut: false });
});

test('a finger that leaves at once gets the first second, and a take that nobody has ended is cut', async () => {
  const [recording, camera] = [new Recording(60), fakeCamera()];
  const short = recording.start(camera);
  recording.release();
  await pass(1);
  expect(await short).toMatchObject({ duration: 1, isCut: false });

  const cut = recording.start(camera);
  await pass(20);
  camera.stop();
  expect(await cut).toMatchObject({ duration: 20, isCut: true });
});

test('the time in which a file is written counts for nothing', async () => {
  const recording = new Recording(15);
  const video = recording.start({ ...fakeCamera(), stop() {} });
  await pass(9);
  recording.release();
  await pass(20);
  expect(await video).toMatchObject({ duration: 9, isCut: false });
});
