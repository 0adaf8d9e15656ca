import { isRefusal, networkBrokenText } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import type { Base } from './Base';
import { doubtOf, mayRepeat, type Once } from './doubts';
import { forUser, place, whileHere } from './scope';
import { clearText, toastSuccess, toasts, toastUnclear, unclearText } from './toast';

export interface Change<Reply> {
  /** The request. */
  send: () => Promise<Reply>;
  /**
   * The servers have it, also where that was only found out after a lost answer: what has to happen wherever the manager
   * is by then, unless he has signed out. It comes before `done`. Nobody waits for it, and a fault in it is no failure.
   */
  after?: (reply: Reply) => unknown;
  /** Checks, reads and asks first: what fails here has changed nothing; a no, or an empty `Failure`, calls it off. */
  before?: () => unknown;
  /** Of the loading toast. */
  message?: string;
  /**
   * Shown when the servers have it. What has `once` is always told; an empty text is for what is told in another way. No
   * is for a reply that asks for something first, such as a payment: nothing is done yet.
   */
  done?: string | ((reply: Reply) => string | false);
  /** Reads again what it touches, whatever came of it. Nobody waits for that. */
  reload?: () => unknown;
  /** For what must not take effect twice: money, a court, a door, a record. */
  once?: Once<Reply>;
  /** Tells what the servers say in a way of its own; answers no to leave it to the toast. */
  refused?: (failure: Failure) => unknown;
}

/** Where something was done only after its sender had left: what he has typed still stands there. */
const doneLate = new Map<string, string>();

/** What only helps to tell later what became of a change doesn't keep it waiting. */
const soon = <T>(work?: Promise<T>) =>
  work && quietly(Promise.race([work, delay(3000).then(() => undefined)]));

const gone = () => new Failure('', { stale: true });

/** A server in trouble that says why is quoted, though it may have done the work before. */
const saysWhy = ({ isServerError, message }: Failure) =>
  isServerError && message !== '' && message !== networkBrokenText;

/** See `Base.sendChange`. */
export async function runChange<Reply>(
  store: Base,
  name: string,
  { send, after, before, message, done, reload, once, refused }: Change<Reply>,
): Promise<Reply> {
  const here = place();
  const isHere = () => place() === here;
  const doubt = once && doubtOf(once);
  const look = (earlier?: unknown) => quietly(once?.found?.(earlier));
  const readAgain = () => quietly(Promise.resolve().then(reload));
  /** The reply of one that the servers turn out to have already. */
  let found: Reply | undefined;
  /** Of the last one it isn't known whether the servers have it. */
  let isLost = false;
  let isSent = false;

  async function prepare() {
    if (before && (await whileHere(before())) === false) throw gone();
    if (!once) return;
    isLost = Boolean(await whileHere(doubt?.stands()));
    // Where there may be several, nobody can tell which of them this second try means.
    if (isLost && !once.earlier) found = await whileHere(look());
    // Of one that was done late nothing is in doubt: this is another, and what is there already doesn't answer it.
    const isDone = !isLost && doneLate.get(once.of) === here;
    if (found !== undefined || !(isLost || isDone)) return;
    if (!(await whileHere(mayRepeat(once, isDone)))) throw gone();
  }

  async function deliver() {
    if (found !== undefined) return found;
    // An answer that comes too late to wait for still tells what was there when it was asked for.
    const earlier = once?.earlier && quietly(once.earlier());
    if (earlier) await whileHere(soon(earlier));
    await doubt?.begin();
    isSent = true;
    // It was told of the one before.
    if (toasts.text?.text === unclearText) clearText();
    try {
      return await forUser(send());
    } catch (cause) {
      const { code, stale } = Failure.from(cause);
      // Whoever isn't signed in any more is refused too, though another dialog tells it.
      const isRefused = isRefusal(cause) || (stale && code === 403);
      // That a second one was refused says nothing of the first.
      if (isRefused && !isLost) doubt?.end();
      if (isRefused || stale) throw cause;
      // The broken line has been told, and it may all be well.
      clearText();
      const reply = await forUser(look(earlier && (await soon(earlier))));
      if (reply === undefined) throw cause;
      return reply;
    }
  }

  async function callback() {
    const reply = await deliver();
    // A fault in it rejects for nobody, and so is reported.
    (async () => after?.(reply))();
    return reply;
  }

  try {
    const reply = await store.fetchWith(name, { message, prefix: prepare, callback, isChange: true });
    doubt?.end();
    const text = typeof done === 'function' ? done(reply) : done;
    if (once) doneLate.set(once.of, text !== false && !once.empties && !isHere() ? here : '');
    // The next screen may show it too, but whoever has left or is signed out that moment never sees that.
    if (text !== false) toastSuccess(text ?? (once ? `${once.act}成功` : ''));
    readAgain();
    if (!isHere()) throw new Failure('', { stale: true, isDone: true });
    return reply;
  } catch (cause) {
    const failure = Failure.from(cause);
    const isCalledOff = !isSent && !failure.message && !failure.code;
    if (failure.stale || failure.busy || isCalledOff) throw failure;
    if (isSent && !isRefusal(failure) && !saysWhy(failure)) {
      failure.message = unclearText;
      toastUnclear();
    } else if (!refused?.(failure)) {
      failure.message ||= '操作失败，请稍后再试';
      // That the one before had no answer would keep it from showing.
      clearText();
      store.rejectWith(failure);
    }
    readAgain();
    throw failure;
  }
}
