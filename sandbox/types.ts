import type { World } from './world';

export interface SandboxUser {
  id: number;
  mobile: string;
  username: string;
  password: string;
  /** Accounts that staff sign in with ("子账号"). */
  isSub?: boolean;
  /** Of such an account: with 2 it is disabled. */
  member_status?: number;
  [more: string]: any;
}

/** One request as a handler sees it. */
export interface Call {
  world: World;
  /** Query and form fields; lists and records put together again. */
  params: Record<string, any>;
  /** Who is signed in. In handlers marked `open` maybe nobody. */
  user: SandboxUser;
}

export type Handler = ((call: Call) => unknown) & { open?: true };

/** 'GET stadium/info' → what answers the `data` of the reply. */
export type Routes = Record<string, Handler>;

/** A handler that needs no sign-in. */
export const open = (handler: (call: Call) => unknown): Handler =>
  Object.assign((call: Call) => handler(call), { open: true as const });

/** Thrown by a handler: the reply carries the code and the text. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 400,
    readonly data: unknown = null,
  ) {
    super(message);
  }
}

/** Answered by a handler whose reply says something in its `message` too. */
export class WithMessage {
  constructor(
    readonly data: unknown,
    readonly message: string,
  ) {}
}

export const refuse = (message: string, code = 400): never => {
  throw new Refusal(message, code);
};

/** Says something before equipment is switched. */
export function prompt(mode: number, title: string, content: string, more?: object) {
  throw new Refusal(title, 301, { mode, title, content, ...more });
}

/** Refuses as the real servers do when a field is missing. */
export function need(params: Record<string, any>, ...fields: string[]) {
  for (const field of fields)
    if (params[field] === undefined || params[field] === '') refuse(`参数错误：缺少 ${field}`);
}
