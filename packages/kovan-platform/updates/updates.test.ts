import { createHash } from 'node:crypto';
import { Platform } from 'react-native';
import { updates } from './index.ts';

/**
 * Content of the downloaded package. It is larger than the chunks in which the file is read, so that several
 * are needed.
 */
const mockContent = new Uint8Array(5 * 1024 * 1024).map((_, at) => at % 251);
const digest = createHash('sha256').update(mockContent).digest('hex');
const mockStartedActivities: unknown[] = [];
const mockDownload = jest.fn();
const mockFile = { exists: false, contentUri: 'content://update.apk' };

const mockCheck = jest.fn();
const mockFetch = jest.fn();

jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: () => mockCheck(),
  fetchUpdateAsync: () => mockFetch(),
}));
jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: { SHA256: 'SHA-256' },
  digest: (name: string, bytes: Uint8Array) => globalThis.crypto.subtle.digest(name, bytes as BufferSource),
}));
jest.mock('expo-intent-launcher', () => ({
  startActivityAsync: async (...args: unknown[]) => void mockStartedActivities.push(args),
}));
jest.mock('expo-file-system', () => ({
  FileMode: { ReadOnly: 'r' },
  Paths: { cache: '/cache' },
  File: class {
    static createDownloadTask = () => ({
      downloadAsync: async () => {
        mockDownload();
        mockFile.exists = true;
      },
    });
    get exists() {
      return mockFile.exists;
    }
    contentUri = mockFile.contentUri;
    open() {
      let rest = mockContent;
      return {
        size: mockContent.length,
        readBytes(length: number) {
          const chunk = rest.slice(0, length);
          rest = rest.slice(length);
          return chunk;
        },
        close() {},
      };
    }
    delete = () => {
      mockFile.exists = false;
    };
  },
}));

beforeAll(() => {
  jest.replaceProperty(Platform as { OS: string }, 'OS', 'android');
});

test('only a package that matches its digest is installed', async () => {
  const wrongDigest = digest.replace(/^./, (first) => (first === '0' ? '1' : '0'));
  await expect(updates.download('https://host/app.apk', wrongDigest)).rejects.toThrow(
    '安装包校验失败，请重新下载',
  );
  expect(mockFile.exists).toBe(false);
  await expect(updates.install()).rejects.toThrow('请先下载安装包');
  expect(mockStartedActivities).toHaveLength(0);

  await updates.download('https://host/app.apk', digest.toUpperCase());
  await updates.install();
  expect(mockStartedActivities).toHaveLength(1);

  // Installing once more doesn't download the package again. This happens if the user has postponed the
  // installation, or if Android 11 has ended the app.
  mockDownload.mockClear();
  await updates.download('https://host/app.apk', digest);
  await updates.install();
  expect(mockStartedActivities).toHaveLength(2);
  expect(mockDownload).not.toHaveBeenCalled();

  await updates.removePackage();
  expect(mockFile.exists).toBe(false);
});

test.each([
  ['a URL without HTTPS', 'http://host/app.apk', digest],
  ['a missing digest', 'https://host/app.apk', ''],
])('%s is refused before anything is fetched', async (_, url, givenDigest) => {
  mockFile.exists = false;
  await expect(updates.download(url, givenDigest)).rejects.toThrow('安装包信息不完整，无法更新');
  expect(mockFile.exists).toBe(false);
});

test.each([
  ['a newer bundle is fetched', { isAvailable: true }, { isNew: true }],
  [
    'a withdrawal of faulty updates is fetched',
    { isRollBackToEmbedded: true },
    { isRollBackToEmbedded: true },
  ],
  ['nothing is fetched if nothing has changed', { isAvailable: false }, undefined],
])('%s', async (_, found, fetched) => {
  mockCheck.mockResolvedValue(found);
  mockFetch.mockReset().mockResolvedValue(fetched);
  expect(await updates.checkBundle()).toBe(Boolean(fetched));
  expect(mockFetch).toHaveBeenCalledTimes(fetched ? 1 : 0);
});
