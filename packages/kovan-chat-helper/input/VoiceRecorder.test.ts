import { audio, type RecordOptions } from 'kovan-platform/audio';
import { resetPlatform, simulation } from 'kovan-platform/testing';
import { toasts } from 'kovan-state/toast';
import { VoiceRecorder } from './VoiceRecorder';

const send = jest.fn(() => true);
let recordings: (RecordOptions & { end: (path: string) => void })[];
let recorder: VoiceRecorder;

beforeEach(() => {
  resetPlatform();
  recordings = [];
  recorder = new VoiceRecorder(send);
  send.mockClear();
  toasts.text = null;
  const record = (options: RecordOptions) =>
    new Promise<string>((end) => {
      options.signal.addEventListener('abort', () => end(`file:///${recordings.length}.m4a`));
      recordings.push({ ...options, end });
    });
  jest.spyOn(audio, 'record').mockImplementation(record);
});

const settle = () => new Promise((resolve) => setTimeout(resolve));

async function pressFor(...seconds: number[]) {
  recorder.press();
  await settle();
  for (const one of seconds) recordings.at(-1)!.onProgress(one);
}

const above = () => {
  recorder.isAboveButton = true;
};
const back = () => {
  recorder.isAboveButton = false;
};
const lift = () => recorder.release();

test.each([
  ['is sent when the finger is lifted', [0.2, 3.9], [lift], 3, ''],
  ['is sent after 45 seconds, and not again when the finger is lifted', [44.9, 45, 46, 50], [lift], 45, ''],
  ['of less than a second is rejected as too short', [0.2, 0.9], [lift], 0, '说话时间太短了'],
  ['is discarded when the finger is lifted above the button', [3], [above, lift], 0, ''],
  ['is sent when the finger has moved back onto the button', [3], [above, back, lift], 3, ''],
  [
    'is discarded when something else takes over the touch',
    [3],
    [() => recorder.interrupt(), lift],
    0,
    '录音被打断，请重录',
  ],
  [
    'is discarded when the microphone is interrupted',
    [3],
    [() => recordings[0].end('file:///1.m4a')],
    0,
    '录音被打断，请重录',
  ],
] as [string, number[], (() => void)[], number, string][])(
  'a recording %s',
  async (_, seconds, steps, sent, text) => {
    await pressFor(...seconds);
    for (const step of steps) step();
    await settle();
    expect(send.mock.calls).toEqual(sent ? [[{ path: 'file:///1.m4a', duration: sent }]] : []);
    expect(toasts.text?.text ?? '').toBe(text);
    expect(simulation.callsOf('files.remove')).toEqual(sent ? [] : [['file:///1.m4a']]);
    expect(recorder).toMatchObject({ isHeld: false, isRecording: false });
  },
);

test('lifting the finger before recording starts records nothing, and the next recordings stay separate', async () => {
  recorder.press();
  lift();
  expect(toasts.text?.text).toBe('说话时间太短了');
  await settle();
  expect(recordings).toEqual([]);
  await pressFor(2);
  lift();
  await pressFor(1);
  lift();
  await settle();
  expect(send.mock.calls).toEqual([
    [{ path: 'file:///1.m4a', duration: 2 }],
    [{ path: 'file:///2.m4a', duration: 1 }],
  ]);
});
