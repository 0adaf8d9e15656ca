import { audio, type Recording } from 'kovan-platform/audio';
import { resetPlatform, simulation } from 'kovan-platform/testing';
import { toasts } from 'kovan-state/toast';
import { Talk } from './Talk';

const send = jest.fn(() => true);
let takes: (Recording & { end: (path: string) => void })[];
let talk: Talk;

beforeEach(() => {
  resetPlatform();
  takes = [];
  talk = new Talk(send);
  send.mockClear();
  toasts.text = null;
  const record = (options: Recording) =>
    new Promise<string>((end) => {
      options.signal.addEventListener('abort', () => end(`file:///${takes.length}.m4a`));
      takes.push({ ...options, end });
    });
  jest.spyOn(audio, 'record').mockImplementation(record);
});

const settle = () => new Promise((resolve) => setTimeout(resolve));

async function hold(...seconds: number[]) {
  talk.press();
  await settle();
  for (const one of seconds) takes.at(-1)!.onProgress(one);
}

const above = () => {
  talk.isAbove = true;
};
const back = () => {
  talk.isAbove = false;
};
const lift = () => talk.lift();

test.each([
  ['is sent when the finger lifts', [0.2, 3.9], [lift], 3, ''],
  ['ends at 45 seconds, and the finger sends nothing more', [44.9, 45, 46, 50], [lift], 45, ''],
  ['is too short below a second', [0.2, 0.9], [lift], 0, '说话时间太短了'],
  ['is dropped by a finger that has left upwards', [3], [above, lift], 0, ''],
  ['is sent by one that has come back', [3], [above, back, lift], 3, ''],
  [
    'ends unsent when something else takes the finger',
    [3],
    [() => talk.cut(), lift],
    0,
    '录音被打断，请重录',
  ],
  [
    'ends unsent when the microphone goes',
    [3],
    [() => takes[0].end('file:///1.m4a')],
    0,
    '录音被打断，请重录',
  ],
] as [string, number[], (() => void)[], number, string][])(
  'a take %s',
  async (_, seconds, steps, sent, text) => {
    await hold(...seconds);
    for (const step of steps) step();
    await settle();
    expect(send.mock.calls).toEqual(sent ? [[{ path: 'file:///1.m4a', duration: sent }]] : []);
    expect(toasts.text?.text ?? '').toBe(text);
    expect(simulation.callsOf('files.remove')).toEqual(sent ? [] : [['file:///1.m4a']]);
    expect(talk).toMatchObject({ isHeld: false, isOn: false });
  },
);

test('a finger that lifts before the microphone is allowed records nothing, and the next take is its own', async () => {
  talk.press();
  lift();
  expect(toasts.text?.text).toBe('说话时间太短了');
  await settle();
  expect(takes).toEqual([]);
  await hold(2);
  lift();
  await hold(1);
  lift();
  await settle();
  expect(send.mock.calls).toEqual([
    [{ path: 'file:///1.m4a', duration: 2 }],
    [{ path: 'file:///2.m4a', duration: 1 }],
  ]);
});
