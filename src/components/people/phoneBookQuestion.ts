import { confirm } from 'kovan-state/alerts';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { stillHere } from 'kovan-state/scope';

/** Says what the phone book is wanted for, before the system asks. */
export const phoneBookQuestion = {
  title: '“Kovan运动”想访问您的通讯录',
  contentText: '方便您一键添加用户',
  cancelText: '不允许',
  confirmText: '好',
};

/**
 * Opens what needs the phone book once it may be read; `first`: the manager has just been asked. Without a question of
 * the app's own, only the system asks.
 */
export async function withPhoneBook(
  open: (first: boolean) => unknown,
  question: typeof phoneBookQuestion | null = phoneBookQuestion,
) {
  const { contact } = permissionHelper;
  if (await contact.check()) return open(false);
  // By now a screen that asks as it opens is the one on top.
  const isHere = stillHere();
  const agrees = !question || (await confirm(question));
  if (agrees && (await contact.request()) && isHere()) open(true);
}
