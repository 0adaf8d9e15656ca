import { isRefusal, networkBrokenText } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import type { Base } from './Base';
import { confirmRepeat, pendingOutcome, type RepeatGuard } from './repeatGuard';
import { ifSameScreen, ifSameUser, screenKey } from './scope';
import { clearTextToast, toastSuccess, toasts, toastUnclear, unclearText } from './toast';

export interface Change<Reply> {
  send: () => Promise<Reply>;
  /**
   * Called once the servers have the change, before `successText` shows. Runs even if the manager has left
   * the screen, but not if they have signed out. Also runs if the response was lost but the change was found
   * on the servers. It isn't awaited, and an error in it doesn't fail the change.
   */
  onSuccess?: (reply: Reply) => unknown;
  /**
   * Runs first, to check, load or ask something. If it fails, nothing has been changed. Returning false or
   * rejecting with an empty `Failure` cancels the change without a message.
   */
  before?: () => unknown;
  /** Text of the loading toast. */
  message?: string;
  /**
   * Message of the toast that appears once the servers have the change. By default, changes with a
   * `repeatGuard` show a standard message, and others show none. Pass '' if the success is visible in another
   * way: no toast appears then.
   *
   * A function can return false if the response requires another step first, such as a payment: nothing has
   * been done yet, so no toast appears.
   */
  successText?: string | ((reply: Reply) => string | false);
  /**
   * Reloads the data that the change affects, whatever the outcome. The change doesn't wait for the reload.
   */
  reload?: () => unknown;
  /**
   * Asks the manager before resending a change that may already have taken effect. Use it for changes that
   * must not happen twice, because they involve money, a court, a door or a new record.
   */
  repeatGuard?: RepeatGuard<Reply>;
  /**
   * Called if the servers refuse the change or `before` fails with a message, so that the screen can show the
   * failure itself. If this returns a falsy value, the usual toast appears.
   */
  onRefused?: (failure: Failure) => unknown;
}

/**
 * Changes that succeeded after the manager had left the screen. Maps `RepeatGuard.key` to the key of that
 * screen. The form there is still filled in, so the manager is asked before it is sent again.
 */
const doneAfterLeaving = new Map<string, string>();

/**
 * Waits up to 3 seconds for `work`. Use it for requests that only help to check the outcome later, and so
 * mustn't hold up the change.
 */
const waitBriefly = <T>(work?: Promise<T>) =>
  work && ignoreFailure(Promise.race([work, delay(3000).then(() => undefined)]));

const staleFailure = () => new Failure('', { stale: true });

/**
 * Whether a server error comes with a reason. If so, the manager sees that reason, not the message that the
 * outcome is unclear, although the server may have made the change.
 */
const hasReason = ({ isServerError, message }: Failure) =>
  isServerError && message !== '' && message !== networkBrokenText;

/** See `Base.sendChange`. */
export async function runChange<Reply>(
  store: Base,
  name: string,
  { send, onSuccess, before, message, successText, reload, repeatGuard, onRefused }: Change<Reply>,
): Promise<Reply> {
  const here = screenKey();
  const isHere = () => screenKey() === here;
  const pending = repeatGuard && pendingOutcome(repeatGuard);
  const findExisting = (earlier?: unknown) => ignoreFailure(repeatGuard?.findExisting?.(earlier));
  const readAgain = () => ignoreFailure(Promise.resolve().then(reload));
  /** Result of the previous attempt, if its response was lost but the servers have the change. */
  let previousReply: Reply | undefined;
  /** Whether the outcome of the previous change with the same `repeatGuard.key` is unknown. */
  let isPreviousUnclear = false;
  let isSent = false;

  async function prepare() {
    if (before && (await ifSameScreen(before())) === false) throw staleFailure();
    if (!repeatGuard) return;
    isPreviousUnclear = Boolean(await ifSameScreen(pending?.isUnclear()));
    // Look for the record that the previous attempt may have created, unless there is a `readBefore`: there
    // may then be several similar records, and it would be unclear which of them is from that attempt.
    if (isPreviousUnclear && !repeatGuard.readBefore) previousReply = await ifSameScreen(findExisting());
    // Whether the previous change succeeded after the manager had left this screen. If so, only ask, and
    // don't look for a record on the servers: it would be from that change, not from this one.
    const hasSucceeded = !isPreviousUnclear && doneAfterLeaving.get(repeatGuard.key) === here;
    if (previousReply !== undefined || !(isPreviousUnclear || hasSucceeded)) return;
    if (!(await ifSameScreen(confirmRepeat(repeatGuard, hasSucceeded)))) throw staleFailure();
  }

  async function deliver() {
    if (previousReply !== undefined) return previousReply;
    // Wait only briefly for `earlier`, then send the change anyway. `earlier` can still be used if it arrives
    // later, because it was requested before the change.
    const earlier = repeatGuard?.readBefore && ignoreFailure(repeatGuard.readBefore());
    if (earlier) await ifSameScreen(waitBriefly(earlier));
    await pending?.begin();
    isSent = true;
    // Hide the toast which says that the outcome of the previous change is unclear.
    if (toasts.text?.text === unclearText) clearTextToast();
    try {
      return await ifSameUser(send());
    } catch (cause) {
      const { code, stale } = Failure.from(cause);
      // A 403 that signs the user out is a refusal, too. It is `stale` only because another dialog informs
      // the user.
      const isRefused = isRefusal(cause) || (stale && code === 403);
      // This refusal says nothing about the previous attempt: if the outcome of that one is unknown, it stays
      // so.
      if (isRefused && !isPreviousUnclear) pending?.end();
      if (isRefused || stale) throw cause;
      // Hide the toast about the broken connection, because the change may have succeeded.
      clearTextToast();
      const reply = await ifSameUser(findExisting(earlier && (await waitBriefly(earlier))));
      if (reply === undefined) throw cause;
      return reply;
    }
  }

  async function callback() {
    const reply = await deliver();
    // Deliberately not awaited: the change has succeeded, so an error in `onSuccess` must not make it look
    // failed. Such an error is reported as an unhandled rejection.
    (async () => onSuccess?.(reply))();
    return reply;
  }

  try {
    const reply = await store.fetchWith(name, { message, prefix: prepare, callback, isChange: true });
    pending?.end();
    const text = typeof successText === 'function' ? successText(reply) : successText;
    if (repeatGuard)
      doneAfterLeaving.set(
        repeatGuard.key,
        text !== false && !repeatGuard.clearsForm && !isHere() ? here : '',
      );
    // Show the toast even if the next screen also reports the success: a manager who has just left or been
    // signed out won't see that screen.
    if (text !== false) toastSuccess(text ?? (repeatGuard ? `${repeatGuard.action}成功` : ''));
    readAgain();
    if (!isHere()) throw new Failure('', { stale: true, hasSucceeded: true });
    return reply;
  } catch (cause) {
    const failure = Failure.from(cause);
    const isCalledOff = !isSent && !failure.message && !failure.code;
    if (failure.stale || failure.busy || isCalledOff) throw failure;
    if (isSent && !isRefusal(failure) && !hasReason(failure)) {
      failure.message = unclearText;
      toastUnclear();
    } else if (!onRefused?.(failure)) {
      failure.message ||= '操作失败，请稍后再试';
      // Hide any toast which says that the outcome of the previous change is unclear: it would keep the
      // message about this failure from showing.
      clearTextToast();
      store.rejectWith(failure);
    }
    readAgain();
    throw failure;
  }
}
