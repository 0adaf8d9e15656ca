import { pictureOf } from './index';

const mockThumbnails = jest.fn();

jest.mock('expo-video', () => ({
  createVideoPlayer: () => ({
    replaceAsync: async () => {},
    generateThumbnailsAsync: mockThumbnails,
    release() {},
  }),
}));

jest.mock('expo-image-manipulator', () => ({
  SaveFormat: {},
  ImageManipulator: {
    manipulate: ({ uri }: { uri: string }) => ({
      renderAsync: async () => ({ saveAsync: async () => ({ uri }) }),
    }),
  },
}));

test('the thumbnail is requested again while an iPhone is still loading the video', async () => {
  mockThumbnails
    .mockResolvedValueOnce([])
    .mockResolvedValueOnce([])
    .mockResolvedValue([{ uri: 'a.jpg' }]);
  expect(await pictureOf('file:///film.mov')).toBe('a.jpg');
});

test('a broken video fails at once', async () => {
  mockThumbnails.mockReset().mockRejectedValue(new Error('Cannot Open'));
  await expect(pictureOf('file:///film.mov')).rejects.toThrow('视频处理失败');
  expect(mockThumbnails).toHaveBeenCalledTimes(1);
});
