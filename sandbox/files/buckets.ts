import { part, type World } from '../world';
import { picture } from './picture';
import { played, video } from './video';

const objects = part(() => new Map<string, { body: Uint8Array<ArrayBuffer>; type: string }>());

/** Of what a phone sends into a chat without saying what it is. */
const types: Record<string, string> = { m4a: 'audio/mp4', mp4: 'video/mp4', mov: 'video/quicktime' };

/** What allows one request for one object. */
export const signature = (method: string, path: string) =>
  `q-sign-algorithm=sandbox&q-signature=${encodeURIComponent(btoa(`${method}${path}`))}`;

const denied = () => new Response('<Error><Code>AccessDenied</Code></Error>', { status: 403 });

const keep = async (request: Request, world: World, key: string) => {
  const ending = key.slice(key.lastIndexOf('.') + 1);
  const type = types[ending] ?? request.headers.get('Content-Type') ?? 'application/octet-stream';
  objects(world).set(key, { body: new Uint8Array(await request.arrayBuffer()), type });
  return new Response('');
};

/** What was sent in a chat; anybody in the room may load it. */
export async function chatFile(request: Request, world: World, path: string) {
  if (request.method === 'PUT') return keep(request, world, path);
  const stored = objects(world).get(path);
  return stored ? played(request, stored.body, stored.type) : new Response('', { status: 404 });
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
  if (stored) return played(request, stored.body, stored.type);
  return path.endsWith('.mp4') ? video(request) : picture(path);
}
