import { audio } from './index';

/** As both systems have it: `remove` takes a player from a list, and only `release` ends it. */
class MockPlayer {
  static last: MockPlayer;
  state = 'new';
  tell = (_: object) => {};

  constructor(sound: string) {
    MockPlayer.last = this;
    if (sound === 'missing') queueMicrotask(() => this.tell({ error: '404' }));
  }
  addListener(_: string, tell: MockPlayer['tell']) {
    this.tell = tell;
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

test('a sound ends when it is over or was stopped, and its player with it', async () => {
  for (const isStopped of [false, true]) {
    const end = new AbortController();
    const heard = audio.play('voice', { signal: end.signal });
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(MockPlayer.last.state).toBe('sounding');
    if (isStopped) end.abort();
    else MockPlayer.last.tell({ didJustFinish: true });
    await heard;
    expect(MockPlayer.last.state).toBe('gone');
  }
});

test("a sound that can't be loaded doesn't play for ever", async () => {
  await expect(audio.play('missing')).rejects.toThrow('播放失败');
  expect(MockPlayer.last.state).toBe('gone');
});
