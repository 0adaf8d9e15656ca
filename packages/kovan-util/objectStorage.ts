import type { PickedDocument } from 'kovan-platform/documents';
import { files } from 'kovan-platform/files';
import { pictures } from 'kovan-platform/pictures';
import { getApi, sendPlain } from './api';
import type { ApiEnvelope } from './apiResult';
import { now } from './clock';
import { Failure, quietly } from './failure';
import { settings } from './settings';

/** "face" lies in the private bucket, everything else in the common one. */
export type BucketKind = 'face' | 'photo';

export interface Picture {
  content_type?: string;
  ext?: string;
  /** Milliseconds after which the upload is given up; without them it may take as long as it needs. */
  timeout?: number;
}

/** Of an upload that somebody watches. */
export interface Watched {
  /** Hears which part has been sent, from 0 to 1. */
  onProgress: (part: number) => void;
  abort: AbortController;
}

/** Enough for a shrunken picture on the slowest line. Its page takes no tap meanwhile. */
const pictureTimeout = 120_000;

const png = { content_type: 'image/png', ext: 'png' };

/** A line counts as broken after so many pauses, in milliseconds. */
const [pause, mostPauses] = [5000, 12];

const isAddress = (path: string) => /^(https?|file):\/\//.test(path);
const withProtocol = (host: string) => (/^https?:\/\//.test(host) ? host : `https://${host}`);

function addressOf(kind: BucketKind, path: string) {
  const host = withProtocol(kind === 'face' ? settings.privateBucketHost : settings.commonBucketHost);
  return `${host}${path.startsWith('/') ? '' : '/'}${path}`;
}

let lastStamp = 0;

/** Two uploads within a millisecond must not overwrite each other. */
function objectPath(ext: string) {
  const time = now();
  lastStamp = Math.max(lastStamp + 1, time.valueOf());
  return `/${time.format('YYYY/MM/DD')}/${lastStamp}.${ext}`;
}

const allow = (method: 'put' | 'get', path: string, type: BucketKind, content_type: string, ext: string) =>
  // Whoever uploads tells a failure by himself.
  getApi<{ token: string }>(
    'cos/auth',
    { path, type, method, content_type, ext },
    { quiet: method === 'put' },
  );

type Put = (url: string, headers: Record<string, string>) => Promise<{ status: number; body: string }>;

/** Answers the path under which it lies from now on. */
async function store(kind: BucketKind, type: string, ext: string, put: Put): Promise<ApiEnvelope<string>> {
  const path = objectPath(ext);
  try {
    const { data } = await allow('put', path, kind, type, ext);
    const { status, body } = await put(addressOf(kind, path), {
      Authorization: data.token,
      'Content-Type': type,
    });
    // A refusal is markup, and not for the user.
    if (body || status < 200 || status > 299) throw new Failure();
    return { data: path, message: '', code: 200 };
  } catch (cause) {
    throw new Failure(Failure.from(cause).message || '上传失败，请稍后再试', { data: path, code: 400 });
  }
}

/** What a broken line says of itself is not for the user. */
const broken = () => {
  throw new Failure();
};

export const uploadQcloudCos = (
  file: string,
  kind: BucketKind,
  { content_type = 'image/jpeg', ext = 'jpg', timeout }: Picture = {},
) =>
  store(kind, content_type, ext, async (url, headers) => {
    const abort = new AbortController();
    const timer = timeout ? setTimeout(() => abort.abort(), timeout) : undefined;
    try {
      const content = { method: 'PUT', headers, body: await pictures.contentOf(file), signal: abort.signal };
      const read = async (reply: Response) => ({ status: reply.status, body: await reply.text() });
      return await sendPlain(url, content).then(read).catch(broken);
    } finally {
      clearTimeout(timer);
    }
  });

/** A video may take as long as it needs, while it gets on. */
export const uploadVideo = (file: string, kind: BucketKind, { abort, onProgress }: Watched) =>
  store(kind, 'audio/mp4', 'mp4', async (url, headers) => {
    // Counted, for a phone that was locked meanwhile has gone on sending: its whole sleep is one pause.
    let pauses = 0;
    const timer = setInterval(() => ++pauses > mostPauses && abort.abort(), pause);
    const hear = (part: number) => {
      pauses = 0;
      onProgress(part);
    };
    try {
      return await files.upload(file, url, { headers, signal: abort.signal, onProgress: hear }).catch(broken);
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
    quietly(files.remove(small));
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

export const fetchCommonImage = (path: string): string => addressOf('photo', path);

/** A signed address, valid for a while. */
export async function fetchSecretImage(path: string): Promise<string> {
  if (isAddress(path)) return path;
  try {
    const { data } = await allow('get', path, 'face', 'image/jpeg', 'jpg');
    return `${addressOf('face', path)}?${data.token}`;
  } catch (cause) {
    throw new Failure(Failure.from(cause).message || '图片获取失败');
  }
}

export { isAddress };
