import { audio } from './index';

/**
 * Behaves like the native players on iOS and Android: `remove` only takes a player off a list, and `release`
 * frees it.
 */
class MockPlayer {
  static last: MockPlayer;
  state = 'new';
  onStatus = (_: object) => {};

  constructor(sound: string) {
    MockPlayer.last = this;
    if (sound === 'missing') queueMicrotask(() => this.onStatus({ error: '404' }));
  }
  addListener(_: string, listener: MockPlayer['onStatus']) {
    this.onStatus = listener;
  }
  play() {
    this.state = 'sounding';
  }
  pause() {}
  remove() {}
  release() {
    this.state = 'gone';
  }
}

/** A recorder whose method `failing` fails, as it may while a phone call uses the microphone. */
class MockRecorder {
  static last: MockRecorder;
  static failing = '';
  isReleased = false;
  uri = 'file:///voice.m4a';
  prepareToRecordAsync = async () => this.#run('prepareToRecordAsync');
  record = () => this.#run('record');
  stop = async () => this.#run('stop');

  constructor() {
    MockRecorder.last = this;
  }
  #run(name: string) {
    if (name === MockRecorder.failing) throw new Error(name);
  }
  release() {
    this.isReleased = true;
  }
}

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: (sound: string) => new MockPlayer(sound),
  AudioModule: { AudioRecorder: MockRecorder },
  IOSOutputFormat: {},
  AudioQuality: {},
}));

test('the player is released when its sound has finished or was stopped', async () => {
  for (const isStopped of [false, true]) {
    const end = new AbortController();
    const playing = audio.play('voice', { signal: end.signal });
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(MockPlayer.last.state).toBe('sounding');
    if (isStopped) end.abort();
    else MockPlayer.last.onStatus({ didJustFinish: true });
    await playing;
    expect(MockPlayer.last.state).toBe('gone');
  }
});

test('playing a sound that cannot be loaded rejects, and its player is released', async () => {
  await expect(audio.play('missing')).rejects.toThrow('播放失败');
  expect(MockPlayer.last.state).toBe('gone');
});

test.each(['', 'prepareToRecordAsync', 'record', 'stop'])(
  'the recorder is released, also if "%s" fails',
  async (failing) => {
    MockRecorder.failing = failing;
    const recording = audio.record({ signal: AbortSignal.abort(), onProgress() {} });
    if (failing) await expect(recording).rejects.toThrow('录音失败，请重试');
    else expect(await recording).toBe('file:///voice.m4a');
    expect(MockRecorder.last.isReleased).toBe(true);
  },
);
