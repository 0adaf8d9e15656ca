import { CryptoDigestAlgorithm, digest as hash } from 'expo-crypto';
import { File, FileMode, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { checkForUpdateAsync, fetchUpdateAsync, isEnabled } from 'expo-updates';
import { Platform } from 'react-native';
import { failed, PlatformError } from '../error';
import { inFront } from '../inFront';
import { failedWriting } from '../room';
import { isVerifiable } from './isVerifiable';
import type { Updates } from './types';

export type { Updates };

const PACKAGE_TYPE = 'application/vnd.android.package-archive';
const GRANT_READ = 1;

let ready: File | undefined;

const PIECE = 4 * 1024 * 1024;

/**
 * An app's own share of Android's memory is too small for a whole package: it comes over in pieces, into memory that
 * the share doesn't count. The phone then hashes it in a moment; in JavaScript, piece by piece, it would take minutes.
 */
async function digestOf(file: File): Promise<string> {
  const handle = file.open(FileMode.ReadOnly);
  try {
    const whole = new Uint8Array(handle.size ?? 0);
    for (let at = 0; at < whole.length; at += PIECE) {
      whole.set(handle.readBytes(PIECE), at);
      // The screen goes on meanwhile.
      await new Promise((resolve) => setTimeout(resolve));
    }
    const bytes = new Uint8Array(await hash(CryptoDigestAlgorithm.SHA256, whole));
    return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  } finally {
    handle.close();
  }
}

async function check(file: File, digest: string) {
  const message = '安装包校验失败，请重新下载';
  const found = await digestOf(file).catch((cause) => {
    throw failed(message, cause);
  });
  if (found !== digest.toLowerCase()) throw new PlatformError(message);
}

async function fetchPackage(file: File, url: string, onProgress?: (share: number) => void) {
  if (file.exists) file.delete();
  const task = File.createDownloadTask(url, file, {
    onProgress: ({ bytesWritten, totalBytes }) => {
      if (totalBytes > 0) onProgress?.(bytesWritten / totalBytes);
    },
  });
  try {
    await task.downloadAsync();
  } catch (cause) {
    throw failedWriting('下载失败，请检查网络后再试', cause);
  }
}

const packageFile = () => new File(Paths.cache, 'update.apk');

export const updates: Updates = {
  async download(url, digest, onProgress) {
    if (Platform.OS !== 'android') throw new PlatformError('请到应用商店更新');
    if (!isVerifiable(url, digest)) throw new PlatformError('安装包信息不完整，无法更新');
    ready = undefined;
    const file = packageFile();
    // It lies there already when the installation was put off, or when Android 11 ended the app over its permission.
    const isThere =
      file.exists &&
      (await check(file, digest).then(
        () => true,
        () => false,
      ));
    if (!isThere) {
      try {
        await fetchPackage(file, url, onProgress);
        await check(file, digest);
      } catch (cause) {
        if (file.exists) file.delete();
        throw cause;
      }
    }
    ready = file;
  },
  async install() {
    if (!ready?.exists) throw new PlatformError('请先下载安装包');
    await inFront();
    await startActivityAsync('android.intent.action.VIEW', {
      data: ready.contentUri,
      type: PACKAGE_TYPE,
      flags: GRANT_READ,
    }).catch((cause) => {
      throw failed('无法打开安装程序', cause);
    });
  },
  async removePackage() {
    const file = packageFile();
    if (file.exists) file.delete();
  },
  async checkBundle() {
    if (!isEnabled) return false;
    const { isAvailable } = await checkForUpdateAsync();
    return isAvailable && (await fetchUpdateAsync()).isNew;
  },
};
