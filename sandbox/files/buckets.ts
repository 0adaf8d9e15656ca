import { part, type World } from '../world';
import { picture } from './picture';
import { video } from './video';

const objects = part(() => new Map<string, { body: ArrayBuffer; type: string }>());

/** What allows one request for one object. */
export const signature = (method: string, path: string) =>
  `q-sign-algorithm=sandbox&q-signature=${encodeURIComponent(btoa(`${method}${path}`))}`;

const denied = () => new Response('<Error><Code>AccessDenied</Code></Error>', { status: 403 });

const keep = async (request: Request, world: World, key: string) => {
  const type = request.headers.get('Content-Type') ?? 'application/octet-stream';
  objects(world).set(key, { body: await request.arrayBuffer(), type });
  return new Response('');
};

/** What was sent in a chat; anybody in the room may load it. */
export async function chatFile(request: Request, world: World, path: string) {
  if (request.method === 'PUT') return keep(request, world, path);
  const stored = objects(world).get(path);
  return stored
    ? new Response(stored.body, { headers: { 'Content-Type': stored.type } })
    : new Response('', { status: 404 });
}

/** The object storage: anybody reads the common bucket, all else takes a signature. */
export async function buckets(request: Request, world: World, bucket: string, path: string) {
  const key = bucket + path;
  if (request.method === 'PUT') {
    if (request.headers.get('Authorization') !== signature('put', path)) return denied();
    return keep(request, world, key);
  }
  if (bucket === 'private-bucket' && new URL(request.url).search !== `?${signature('get', path)}`)
    return denied();
  const stored = objects(world).get(key);
  if (stored) return new Response(stored.body, { headers: { 'Content-Type': stored.type } });
  return path.endsWith('.mp4') ? video(request) : picture(path);
}
