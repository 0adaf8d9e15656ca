import type { World } from './world';

export interface SandboxUser {
  id: number;
  mobile: string;
  username: string;
  password: string;
  /** Whether the account belongs to staff (子账号). */
  isSub?: boolean;
  /** Only for staff: 2 if the account is disabled. */
  member_status?: number;
  [more: string]: any;
}

/** One request as a handler sees it. */
export interface Call {
  world: World;
  /** Fields of the query and the body, with lists and objects decoded. */
  params: Record<string, any>;
  /** The signed-in user. In handlers marked `open` there may be none. */
  user: SandboxUser;
}

export type Handler = ((call: Call) => unknown) & { open?: true };

/** Handlers by method and path, such as 'GET stadium/info'. Each returns the `data` of the reply. */
export type Routes = Record<string, Handler>;

/** Marks a handler that needs no sign-in. */
export const open = (handler: (call: Call) => unknown): Handler =>
  Object.assign((call: Call) => handler(call), { open: true as const });

/** Thrown by a handler to refuse a request. The reply contains the code and the message. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 400,
    readonly data: unknown = null,
  ) {
    super(message);
  }
}

/** Returned by a handler if the reply also needs a `message`. */
export class WithMessage {
  constructor(
    readonly data: unknown,
    readonly message: string,
  ) {}
}

export const refuse = (message: string, code = 400): never => {
  throw new Refusal(message, code);
};

/**
 * Replies with a dialog that the app shows before it switches equipment. `mode` 0 informs, 1 asks to confirm,
 * 2 offers a choice.
 */
export function replyWithDialog(mode: number, title: string, content: string, more?: object) {
  throw new Refusal(title, 301, { mode, title, content, ...more });
}

/** Refuses the request if a field is missing or empty, as the real servers do. */
export function requireFields(params: Record<string, any>, ...fields: string[]) {
  for (const field of fields)
    if (params[field] === undefined || params[field] === '') refuse(`参数错误：缺少 ${field}`);
}
