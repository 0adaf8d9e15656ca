import { part, type World } from '../world';
import { picture } from './picture';
import { video } from './video';

const objects = part(() => new Map<string, { body: ArrayBuffer; type: string }>());

/** What allows one request for one object. */
export const signature = (method: string, path: string) =>
  `q-sign-algorithm=sandbox&q-signature=${encodeURIComponent(btoa(`${method}${path}`))}`;

const denied = () => new Response('<Error><Code>AccessDenied</Code></Error>', { status: 403 });

/** The object storage: anybody reads the common bucket, all else takes a signature. */
export async function buckets(request: Request, world: World, bucket: string, path: string) {
  const key = bucket + path;
  if (request.method === 'PUT') {
    if (request.headers.get('Authorization') !== signature('put', path)) return denied();
    const type = request.headers.get('Content-Type') ?? 'application/octet-stream';
    objects(world).set(key, { body: await request.arrayBuffer(), type });
    return new Response('');
  }
  if (bucket === 'private-bucket' && new URL(request.url).search !== `?${signature('get', path)}`)
    return denied();
  const stored = objects(world).get(key);
  if (stored) return new Response(stored.body, { headers: { 'Content-Type': stored.type } });
  return path.endsWith('.mp4') ? video(request) : picture(path);
}
