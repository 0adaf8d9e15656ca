import { routes } from './areas';
import { decode } from './decode';
import { files } from './files';
import { type Call, type Handler, Refusal, WithMessage } from './types';
import { createWorld, type World } from './world';

/** A request as it reached the servers. */
export interface Sent {
  method: string;
  /** Without host and version: "stadium/info"; on the players' side "c/bill/info". */
  path: string;
  params: Record<string, any>;
  authorization: string;
}

type Reply = Handler | { code: number; message?: string; data?: unknown } | Response | Error;

/** Requests that are being answered, without those that a test holds back. */
let atWork = 0;
export const isAnswering = () => atWork > 0;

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
 * The stand-in for the platform's servers: one function from request to reply over a small world in memory.
 * Every test makes its own.
 */
export function createSandbox(world: World = createWorld()) {
  const sent: Sent[] = [];
  const replies = new Map<string, Reply[]>();
  const waits = new Map<string, Promise<unknown>>();
  const lost = new Set<string>();

  function read(request: Request, body: string): Sent {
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

  function answer({ method, path, params, authorization }: Sent, prepared?: Reply) {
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
      // A test plays a broken line with it.
      if (prepared) throw cause;
      console.error(`${method} ${path}`, cause);
      return json({ code: 500, message: `测试服务器出错：${method} ${path}：${cause}`, data: null });
    }
  }

  async function fetch(input: string | Request, init?: RequestInit): Promise<Response> {
    atWork++;
    try {
      return await reply(input, init);
    } finally {
      atWork--;
    }
  }

  async function reply(input: string | Request, init?: RequestInit): Promise<Response> {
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
    const queue = replies.get(call.path) ?? [];
    const prepared = queue.length > 1 ? queue.shift() : queue[0];
    atWork--;
    await waits.get(call.path);
    atWork++;
    const response = answer(call, prepared);
    if (lost.delete(call.path)) throw new TypeError('offline');
    return response;
  }

  return {
    world,
    fetch,
    /** All requests so far, or those of one path. */
    sent: (path?: string) => (path ? sent.filter((one) => one.path === path) : sent),
    /** Answers a path with these replies, one after the other; the last one stays. An Error is a broken line. */
    reply(path: string, ...next: Reply[]) {
      replies.set(path, next);
    },
    /** The next request of that path does its work, and nobody hears of it. */
    lose(path: string) {
      lost.add(path);
    },
    /** Holds the replies of a path until the function that it answers is called. */
    hold(path: string) {
      let release = () => {};
      waits.set(
        path,
        new Promise<void>((resolve) => {
          release = resolve;
        }),
      );
      return () => {
        waits.delete(path);
        release();
      };
    },
  };
}

export type Sandbox = ReturnType<typeof createSandbox>;
