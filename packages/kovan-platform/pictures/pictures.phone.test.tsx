import { Platform } from 'react-native';
import { pictures } from './index';

const mockSaved = jest.fn(async (_: object) => ({ uri: '' }));
const mockPicked = jest.fn(async (_: object) => ({ assets: [{ uri: '' }] }));

jest.mock('expo-image-manipulator', () => {
  const edited = { resize: () => edited, renderAsync: async () => ({ saveAsync: mockSaved }) };
  return { SaveFormat: { JPEG: 'jpeg', PNG: 'png' }, ImageManipulator: { manipulate: () => edited } };
});

jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: (options: object) => mockPicked(options),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));

test.each([
  ['android', 'png', 1],
  ['ios', 'jpeg', 0.7],
] as const)('%s: a logo becomes a %s, and the album gives the quality %s', async (os, format, quality) => {
  jest.replaceProperty(Platform, 'OS', os);
  for (const name of ['logo.png', 'photo.jpeg'])
    await pictures.resize(`file:///${name}`, { width: 750, height: 1334 });
  expect(mockSaved.mock.calls.slice(-2)).toMatchObject([[{ format }], [{ format: 'jpeg' }]]);
  await pictures.pickMany(5);
  expect(mockPicked).toHaveBeenLastCalledWith(expect.objectContaining({ quality }));
});
