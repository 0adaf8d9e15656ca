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

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: (sound: string) => new MockPlayer(sound),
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
