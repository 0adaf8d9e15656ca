import { CryptoDigestAlgorithm, digest as hash } from 'expo-crypto';
import { File, FileMode, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { checkForUpdateAsync, fetchUpdateAsync, isEnabled } from 'expo-updates';
import { Platform } from 'react-native';
import { failed, PlatformError } from '../error';
import { writeFailed } from '../room';
import { whenInForeground } from '../whenInForeground';
import { isVerifiable } from './isVerifiable';
import type { Updates } from './types';

export type { Updates };

const PACKAGE_TYPE = 'application/vnd.android.package-archive';
const GRANT_READ = 1;

let verifiedPackage: File | undefined;

const chunkSize = 4 * 1024 * 1024;

/**
 * Returns the file's SHA-256 in hexadecimal. Reads the file in chunks, because a whole installation package
 * doesn't fit into the heap that Android allows an app. The array that collects the chunks lies outside that
 * heap.
 *
 * Uses the native hash function, which takes a moment. JavaScript would take minutes.
 */
async function digestOf(file: File): Promise<string> {
  const handle = file.open(FileMode.ReadOnly);
  try {
    const whole = new Uint8Array(handle.size ?? 0);
    for (let at = 0; at < whole.length; at += chunkSize) {
      whole.set(handle.readBytes(chunkSize), at);
      // Lets the screen update between chunks.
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
  const actualDigest = await digestOf(file).catch((cause) => {
    throw failed(message, cause);
  });
  if (actualDigest !== digest.toLowerCase()) throw new PlatformError(message);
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
    throw writeFailed('下载失败，请检查网络后再试', cause);
  }
}

const packageFile = () => new File(Paths.cache, 'update.apk');

export const updates: Updates = {
  async download(url, digest, onProgress) {
    if (Platform.OS !== 'android') throw new PlatformError('请到应用商店更新');
    if (!isVerifiable(url, digest)) throw new PlatformError('安装包信息不完整，无法更新');
    verifiedPackage = undefined;
    const file = packageFile();
    // Skip the download if the package is already there: the user may have postponed the installation, or
    // Android 11 may have ended the app when its permission to install changed.
    const isDownloaded =
      file.exists &&
      (await check(file, digest).then(
        () => true,
        () => false,
      ));
    if (!isDownloaded) {
      try {
        await fetchPackage(file, url, onProgress);
        await check(file, digest);
      } catch (cause) {
        if (file.exists) file.delete();
        throw cause;
      }
    }
    verifiedPackage = file;
  },
  async install() {
    if (!verifiedPackage?.exists) throw new PlatformError('请先下载安装包');
    await whenInForeground();
    await startActivityAsync('android.intent.action.VIEW', {
      data: verifiedPackage.contentUri,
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
    const { isAvailable, isRollBackToEmbedded } = await checkForUpdateAsync();
    if (!isAvailable && !isRollBackToEmbedded) return false;
    const fetched = await fetchUpdateAsync();
    return fetched.isNew || fetched.isRollBackToEmbedded;
  },
};
