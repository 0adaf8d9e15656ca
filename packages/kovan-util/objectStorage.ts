import type { PickedDocument } from 'kovan-platform/documents';
import { files } from 'kovan-platform/files';
import { pictures } from 'kovan-platform/pictures';
import { getApi, sendPlain } from './api';
import type { ApiEnvelope } from './apiResult';
import { now } from './clock';
import { Failure, ignoreFailure } from './failure';
import { settings } from './settings';

/** Where a file is stored: "face" in the private bucket, "photo" in the common one. */
export type BucketKind = 'face' | 'photo';

export interface UploadOptions {
  content_type?: string;
  ext?: string;
  /** Milliseconds after which the upload is aborted. No limit by default. */
  timeout?: number;
}

/** Lets the caller follow the progress of an upload and abort it. */
export interface UploadControl {
  /** Called with the fraction that has been sent, from 0 to 1. */
  onProgress: (part: number) => void;
  abort: AbortController;
}

/**
 * Timeout in milliseconds for pictures and documents: long enough for a resized picture on the slowest
 * connection. The page is blocked meanwhile.
 */
const pictureTimeout = 120_000;

const png = { content_type: 'image/png', ext: 'png' };

/** A video's upload is aborted after more than `maxPauses` pauses of `pause` milliseconds without progress. */
const [pause, maxPauses] = [5000, 12];

const isUrl = (path: string) => /^(https?|file):\/\//.test(path);
const withProtocol = (host: string) => (/^https?:\/\//.test(host) ? host : `https://${host}`);

function urlOf(kind: BucketKind, path: string) {
  const host = withProtocol(kind === 'face' ? settings.privateBucketHost : settings.commonBucketHost);
  return `${host}${path.startsWith('/') ? '' : '/'}${path}`;
}

let lastStamp = 0;

/**
 * Returns a new storage path. The file's name consists of the last eight digits of the time in milliseconds
 * and five random ones. Without those, two phones that upload in the same millisecond would overwrite each
 * other's file, because all venues share the folder.
 */
function newStoragePath(ext: string) {
  const time = now();
  lastStamp = Math.max(lastStamp + 1, time.valueOf());
  const random = String(Math.trunc(Math.random() * 100_000)).padStart(5, '0');
  return `/${time.format('YYYY/MM/DD')}/${String(lastStamp).slice(-8)}${random}.${ext}`;
}

const authorise = (
  method: 'put' | 'get',
  path: string,
  type: BucketKind,
  content_type: string,
  ext: string,
) =>
  // Quiet for uploads, because they show their failures themselves.
  getApi<{ token: string }>(
    'cos/auth',
    { path, type, method, content_type, ext },
    { quiet: method === 'put' },
  );

type Put = (url: string, headers: Record<string, string>) => Promise<{ status: number; body: string }>;

/** Uploads a file and returns the path under which it is stored. */
async function store(kind: BucketKind, type: string, ext: string, put: Put): Promise<ApiEnvelope<string>> {
  const path = newStoragePath(ext);
  try {
    const { data } = await authorise('put', path, kind, type, ext);
    const { status, body } = await put(urlOf(kind, path), {
      Authorization: data.token,
      'Content-Type': type,
    });
    // Throw without a message: the storage explains a refused request in markup, which is not for the user.
    if (body || status < 200 || status > 299) throw new Failure();
    return { data: path, message: '', code: 200 };
  } catch (cause) {
    throw new Failure(Failure.from(cause).message || '上传失败，请稍后再试', { data: path, code: 400 });
  }
}

/** Replaces the error of a broken connection, whose message isn't for the user. */
const throwWithoutMessage = () => {
  throw new Failure();
};

export const uploadQcloudCos = (
  file: string,
  kind: BucketKind,
  { content_type = 'image/jpeg', ext = 'jpg', timeout }: UploadOptions = {},
) =>
  store(kind, content_type, ext, async (url, headers) => {
    const abort = new AbortController();
    const timer = timeout ? setTimeout(() => abort.abort(), timeout) : undefined;
    try {
      const content = { method: 'PUT', headers, body: await pictures.contentOf(file), signal: abort.signal };
      const read = async (reply: Response) => ({ status: reply.status, body: await reply.text() });
      return await sendPlain(url, content).then(read).catch(throwWithoutMessage);
    } finally {
      clearTimeout(timer);
    }
  });

/** Uploads a video. There is no time limit while the upload makes progress. */
export const uploadVideo = (file: string, kind: BucketKind, { abort, onProgress }: UploadControl) =>
  store(kind, 'audio/mp4', 'mp4', async (url, headers) => {
    // Count the ticks of the timer without progress instead of measuring the time. A locked phone continues
    // to send while its timers stand still, so the whole time that it is locked adds only one tick.
    let pauses = 0;
    const timer = setInterval(() => ++pauses > maxPauses && abort.abort(), pause);
    const reportProgress = (part: number) => {
      pauses = 0;
      onProgress(part);
    };
    try {
      return await files
        .upload(file, url, { headers, signal: abort.signal, onProgress: reportProgress })
        .catch(throwWithoutMessage);
    } finally {
      clearInterval(timer);
    }
  });

export async function uploadImageWithSize(
  file: string,
  { type }: { type: BucketKind },
  { width = 750, height = 1334, quality = 80 }: { width?: number; height?: number; quality?: number } = {},
) {
  const small = await pictures.resize(file, { width, height, quality });
  try {
    return await uploadQcloudCos(small, type, { ...(/\.png$/.test(small) && png), timeout: pictureTimeout });
  } finally {
    ignoreFailure(files.remove(small));
  }
}

export const uploadExcel = ({ uri, name, type }: PickedDocument, kind: BucketKind) =>
  uploadQcloudCos(uri, kind, {
    content_type: type || 'application/vnd.ms-excel',
    ext: /\.xlsx$/i.test(name) ? 'xlsx' : 'xls',
    timeout: pictureTimeout,
  });

export const pdfType = 'application/pdf';

export const uploadPdf = ({ uri, type }: PickedDocument, kind: BucketKind) =>
  uploadQcloudCos(uri, kind, { content_type: type || pdfType, ext: 'pdf', timeout: pictureTimeout });

export const fetchCommonImage = (path: string): string => urlOf('photo', path);

/** Returns a signed URL of a private picture, valid for a limited time. */
export async function fetchSecretImage(path: string): Promise<string> {
  if (isUrl(path)) return path;
  try {
    const { data } = await authorise('get', path, 'face', 'image/jpeg', 'jpg');
    return `${urlOf('face', path)}?${data.token}`;
  } catch (cause) {
    throw new Failure(Failure.from(cause).message || '图片获取失败');
  }
}

export { isUrl };
