import type { World } from '../world';
import { bucketFile, chatFile } from './buckets';
import { exportFile } from './exports';
import { materialPicture } from './materialPicture';
import { memberTemplate } from './memberTemplate';
import { picture } from './picture';
import { posterPicture } from './posterPicture';
import { qrPicture } from './qrPicture';
import { reportPicture } from './reportPicture';
import { site } from './site';
import { video } from './video';

const isPicture = (path: string) => /\.(jpe?g|png|gif)(!s\d+)?$/i.test(path);

/**
 * Serves what isn't part of the servers' API: web pages, pictures and the object storage. Resolves to
 * `undefined` for any other request.
 */
export async function files(request: Request, world: World): Promise<Response | undefined> {
  const [, host, path = ''] = /^\/([^/]+)(\/.*)?$/.exec(new URL(request.url).pathname) ?? [];
  const [, venue, poster] = /^\/promotion\/(\d+)-(\d+)\./.exec(path) ?? [];
  if (host === 'common-bucket' && poster) return posterPicture(world, venue, poster);
  if (host === 'common-bucket' && path.startsWith('/materials/')) return materialPicture(path);
  if (host === 'common-bucket' && path.startsWith('/qrcode/')) return qrPicture();
  if (host === 'common-bucket' || host === 'private-bucket') return bucketFile(request, world, host, path);
  if (host === 'messaging') return chatFile(request, world, path);
  if (host === 'site') return site(path);
  if (host === 'c' && path === '/v1/article/detail') return site('alipay');
  if (host === 'data' && path.includes('qrcode')) return qrPicture();
  if (host === 'data' && path.startsWith('/reports/')) return reportPicture(world, path);
  if (host === 'data' && path.startsWith('/excel/vip-upload-example')) return memberTemplate();
  if (host === 'data' && path.startsWith('/exports/')) return exportFile(world, path);
  if (host === 'data' && path.endsWith('.mp4')) return video(request);
  if (host === 'data' && isPicture(path)) return picture(path);
  return undefined;
}
