import { render } from '@testing-library/react-native';

const { expo } = globalThis as any;

/** As both systems do it: `remove` takes a player from a list, and only `release` ends it. */
class Player {
  isSounding = false;
  addListener() {}
  play() {
    this.isSounding = true;
  }
  remove() {}
  release() {
    this.isSounding = false;
  }
}

test('a voice that was stopped is silent', async () => {
  const player = new Player();
  const createAudioPlayer = () => player;
  jest.doMock('expo-audio', () => ({ setAudioModeAsync: async () => {}, createAudioPlayer }));
  const { audio } = require('./audio');
  const end = new AbortController();
  const over = audio.play('https://files/voice.m4a', { signal: end.signal });
  await new Promise((done) => setTimeout(done, 20));
  expect(player.isSounding).toBe(true);
  end.abort();
  await over;
  expect(player.isSounding).toBe(false);
});

test('a video gives its picture only a moment after it was taken over', async () => {
  let asked = 0;
  const player = {
    replaceAsync: async () => {},
    generateThumbnailsAsync: async () => (++asked > 3 ? [{ width: 1 }] : []),
    release() {},
  };
  jest.doMock('expo-video', () => ({ createVideoPlayer: () => player }));
  jest.doMock('expo-image-manipulator', () => ({
    SaveFormat: {},
    ImageManipulator: {
      manipulate(frame: unknown) {
        if (!frame) throw new Error('No picture');
        return { renderAsync: async () => ({ saveAsync: async () => ({ uri: 'file:///thumb.jpg' }) }) };
      },
    },
  }));
  const { pictureOf } = require('./video');
  expect(await pictureOf('file:///film.mov')).toBe('file:///thumb.jpg');
});

test('a phone stays awake before its camera', async () => {
  const calls: string[] = [];
  expo.modules.ExpoKeepAwake = {
    activate: async () => void calls.push('on'),
    deactivate: async () => void calls.push('off'),
  };
  const { Camera } = require('./camera');
  const view = await render(<Camera mode="video" />);
  expect(calls).toEqual(['on']);
  await view.unmount();
  expect(calls).toEqual(['on', 'off']);
});
