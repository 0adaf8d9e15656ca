import { confirm } from 'kovan-state/alerts';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { trackScreen } from 'kovan-state/scope';

/** Explains why the app needs the phone book, before the system asks for permission. */
export const phoneBookQuestion = {
  title: '“Kovan运动”想访问您的通讯录',
  contentText: '方便您一键添加用户',
  cancelText: '不允许',
  confirmText: '好',
};

/**
 * Calls `open` once the app may read the phone book. `first` is true if the manager has just granted the
 * permission. If `question` is `null`, only the system's own dialog asks for the permission.
 */
export async function withPhoneBook(
  open: (first: boolean) => unknown,
  question: typeof phoneBookQuestion | null = phoneBookQuestion,
) {
  const { contact } = permissionHelper;
  if (await contact.check()) return open(false);
  // Call `trackScreen` only after the check: a screen that calls this function while it is opening becomes
  // the top screen during the check.
  const isHere = trackScreen();
  const hasAgreed = !question || (await confirm(question));
  if (hasAgreed && (await contact.request()) && isHere()) open(true);
}
