import { perWorld, type World } from '../world';
import { picture } from './picture';
import { fileResponse, video } from './video';

const objects = perWorld(() => new Map<string, { body: Uint8Array<ArrayBuffer>; type: string }>());

/** Content types by file extension, as phones upload chat files without a `Content-Type`. */
const types: Record<string, string> = { m4a: 'audio/mp4', mp4: 'video/mp4', mov: 'video/quicktime' };

/** Returns the signature that allows requests with this method for the object at this path. */
export const signature = (method: string, path: string) =>
  `q-sign-algorithm=sandbox&q-signature=${encodeURIComponent(btoa(`${method}${path}`))}`;

const denied = () => new Response('<Error><Code>AccessDenied</Code></Error>', { status: 403 });

const store = async (request: Request, world: World, key: string) => {
  const extension = key.slice(key.lastIndexOf('.') + 1);
  const type = types[extension] ?? request.headers.get('Content-Type') ?? 'application/octet-stream';
  objects(world).set(key, { body: new Uint8Array(await request.arrayBuffer()), type });
  return new Response('');
};

/** Stores or returns a file of a chat. Needs no signature: everybody in the room may load it. */
export async function chatFile(request: Request, world: World, path: string) {
  if (request.method === 'PUT') return store(request, world, path);
  const stored = objects(world).get(path);
  return stored ? fileResponse(request, stored.body, stored.type) : new Response('', { status: 404 });
}

/**
 * Stores or returns an object of the object storage. Reading from the common bucket needs no signature,
 * everything else does.
 */
export async function bucketFile(request: Request, world: World, bucket: string, path: string) {
  const key = bucket + path;
  if (request.method === 'PUT') {
    if (request.headers.get('Authorization') !== signature('put', path)) return denied();
    return store(request, world, key);
  }
  if (bucket === 'private-bucket' && new URL(request.url).search !== `?${signature('get', path)}`)
    return denied();
  const stored = objects(world).get(key);
  if (stored) return fileResponse(request, stored.body, stored.type);
  return path.endsWith('.mp4') ? video(request) : picture(path);
}
