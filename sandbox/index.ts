import { routes } from './areas';
import { decode } from './decode';
import { files } from './files';
import { type Call, type Handler, Refusal, WithMessage } from './types';
import { createWorld, type World } from './world';

/** A request as the servers received it. */
export interface SentRequest {
  method: string;
  /** Without host and version, such as "stadium/info". Paths of the players' API begin with "c/". */
  path: string;
  params: Record<string, any>;
  authorization: string;
}

type PreparedReply = Handler | { code: number; message?: string; data?: unknown } | Response | Error;

/** Number of requests being answered, without those that a test holds back. */
let answeringCount = 0;
export const isAnswering = () => answeringCount > 0;

const cors = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': '*, Authorization, Content-Type',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Max-Age': '600',
};

const json = (body: unknown, status = 200) =>
  new Response(JSON.stringify(body), {
    status,
    headers: { ...cors, 'Content-Type': 'application/json; charset=utf-8' },
  });

/**
 * Creates a stand-in for the platform's servers, with a small world of data in memory. Every test creates its
 * own.
 */
export function createSandbox(world: World = createWorld()) {
  const sent: SentRequest[] = [];
  const preparedReplies = new Map<string, PreparedReply[]>();
  const heldReplies = new Map<string, Promise<unknown>>();
  const lostReplies = new Set<string>();

  function read(request: Request, body: string): SentRequest {
    const url = new URL(request.url);
    const type = request.headers.get('Content-Type') ?? '';
    return {
      method: request.method,
      path: url.pathname.replace(/^\/([^/]+)\/v\d+\//, (_, side: string) =>
        side.startsWith('c') ? 'c/' : '',
      ),
      params: {
        ...decode(url.search),
        ...(type.includes('json') || body.startsWith('{') ? JSON.parse(body || '{}') : decode(body)),
      },
      authorization: request.headers.get('Authorization') ?? '',
    };
  }

  function answer({ method, path, params, authorization }: SentRequest, prepared?: PreparedReply) {
    if (prepared instanceof Response) return prepared;
    if (prepared instanceof Error) throw prepared;
    if (prepared && typeof prepared !== 'function') return json({ message: '', data: null, ...prepared });
    const handler = prepared ?? routes[`${method} ${path}`];
    if (!handler)
      return json({ code: 404, message: `测试服务器没有这个接口：${method} ${path}`, data: null });
    const token = authorization.replace(/^Bearer /, '');
    const user = path.startsWith('c/') ? world.playerOf(token) : world.userOf(token);
    if (!user && !handler.open) return json({ code: 403, message: '账号登录已过期，请重新登录', data: null });
    try {
      const data = handler({ world, params, user } as Call);
      if (data instanceof WithMessage) return json({ code: 200, ...data });
      return data instanceof Response ? data : json({ code: 200, message: '', data: data ?? null });
    } catch (cause) {
      if (cause instanceof Refusal)
        return json({ code: cause.code, message: cause.message, data: cause.data });
      // A reply prepared by a test may throw, to simulate a broken connection.
      if (prepared) throw cause;
      console.error(`${method} ${path}`, cause);
      return json({ code: 500, message: `测试服务器出错：${method} ${path}：${cause}`, data: null });
    }
  }

  async function fetch(input: string | Request, init?: RequestInit): Promise<Response> {
    answeringCount++;
    try {
      return await handleRequest(input, init);
    } finally {
      answeringCount--;
    }
  }

  async function handleRequest(input: string | Request, init?: RequestInit): Promise<Response> {
    const { signal: _, cache: __, ...rest } = init ?? {};
    const request = new Request(input, rest);
    if (request.method === 'OPTIONS') return new Response(null, { status: 204, headers: cors });
    const file = await files(request, world);
    if (file) {
      for (const [name, value] of Object.entries(cors)) file.headers.set(name, value);
      return file;
    }
    const call = read(request, request.method === 'GET' ? '' : await request.text());
    sent.push(call);
    const queue = preparedReplies.get(call.path) ?? [];
    const prepared = queue.length > 1 ? queue.shift() : queue[0];
    answeringCount--;
    await heldReplies.get(call.path);
    answeringCount++;
    const response = answer(call, prepared);
    if (lostReplies.delete(call.path)) throw new TypeError('offline');
    return response;
  }

  return {
    world,
    fetch,
    /** Returns all requests so far, or those to one path. */
    sent: (path?: string) => (path ? sent.filter((one) => one.path === path) : sent),
    /**
     * Prepares the replies to a path, one for each request; the last one is repeated. An `Error` simulates a
     * broken connection. Called with the path only, it restores the usual replies.
     */
    reply(path: string, ...next: PreparedReply[]) {
      preparedReplies.set(path, next);
    },
    /** Loses the reply to the next request to the path, though the request takes effect. */
    loseReply(path: string) {
      lostReplies.add(path);
    },
    /** Holds back the replies to a path until the returned function is called. */
    holdReplies(path: string) {
      let release = () => {};
      heldReplies.set(
        path,
        new Promise<void>((resolve) => {
          release = resolve;
        }),
      );
      return () => {
        heldReplies.delete(path);
        release();
      };
    },
  };
}

export type Sandbox = ReturnType<typeof createSandbox>;
