import { Platform } from 'react-native';
import { pictures } from './index';

const mockSaved = jest.fn(async (_: { format: string }) => ({ uri: '' }));
const mockPicked = jest.fn(async (_: object) => ({ assets: [{ uri: '' }] }));

jest.mock('expo-image-manipulator', () => {
  const picture = {
    width: 1500,
    height: 2000,
    saveAsync: (options: { format: string }) => mockSaved(options),
  };
  const edited = { resize: () => edited, renderAsync: async () => picture };
  return { SaveFormat: { JPEG: 'jpeg', PNG: 'png' }, ImageManipulator: { manipulate: () => edited } };
});

jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: (options: object) => mockPicked(options),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));

const mockSizes: Record<string, number> = {
  'logo.png': 300_000,
  'photo.png': 4_000_000,
  'photo.jpeg': 900_000,
};

jest.mock('expo-file-system', () => ({
  Paths: { availableDiskSpace: 1e6 },
  File: class {
    size: number;
    constructor(uri: string) {
      this.size = mockSizes[uri.split('/').at(-1)!]!;
    }
  },
}));

test.each([
  ['android', 'png', 1],
  ['ios', 'jpeg', 0.7],
] as const)(
  '%s: a logo is saved as %s, and pictures are picked with quality %s',
  async (os, format, quality) => {
    jest.replaceProperty(Platform, 'OS', os);
    for (const name of Object.keys(mockSizes))
      await pictures.resize(`file:///${name}`, { width: 750, height: 1334 });
    expect(mockSaved.mock.calls.slice(-3).map(([{ format }]) => format)).toEqual([format, 'jpeg', 'jpeg']);
    await pictures.pickMany(5);
    expect(mockPicked).toHaveBeenLastCalledWith(expect.objectContaining({ quality }));
  },
);

test('if the phone is full, picking a picture fails with that reason', async () => {
  mockPicked.mockRejectedValueOnce(new Error('ENOSPC'));
  await expect(pictures.pick('album')).rejects.toThrow('手机空间不足，请先清理');
});
