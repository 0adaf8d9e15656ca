import type { AlertConfig } from 'kovan-state/AlertBase';
import { ServerMessage } from './ServerMessage';

/** A dialog that the server describes in a failed response with code 302. */
export interface ServerDialog {
  /** 0: one button, 1: two buttons. */
  mode?: number;
  title?: string;
  content?: string;
  content_ext?: string[];
  ok?: string;
  cancel?: string;
  title_css?: string;
  content_css?: string;
  cancel_css?: string;
  ok_css?: string;
  /** Passed to the caller's `onPress`. */
  data?: any;
}

const isEmpty = (value: unknown) =>
  !value || (typeof value === 'object' && Object.keys(value as object).length === 0);

export function serverDialogOf(reply: { code?: number; data?: any } | null | undefined) {
  return reply?.code === 302 && !isEmpty(reply.data) ? (reply.data as ServerDialog) : undefined;
}

/** Drops the fields that the server left empty, so that the dialog keeps its default texts and colours. */
const nonEmpty = <T extends object>(fields: T): Partial<T> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value)) as Partial<T>;

/** Returns the dialog's configuration, or `undefined` if there is nothing to show. */
export function configOf(
  dialog: ServerDialog,
  onPress?: (data: any) => unknown,
): Partial<AlertConfig> | undefined {
  const { mode, content, content_ext: lines, data } = dialog;
  if (!content || (mode !== 0 && mode !== 1)) return undefined;
  const hasPress = typeof onPress === 'function';
  const shared = {
    title: dialog.title || '提示',
    contentText: lines?.length ? (
      <ServerMessage content={content} lines={lines} color={dialog.content_css} />
    ) : (
      content
    ),
    ...nonEmpty({
      titleColor: dialog.title_css,
      contentColor: dialog.content_css,
      cancelTextColor: dialog.cancel_css,
      confirmTextColor: dialog.ok_css,
    }),
  };
  if (mode === 1)
    return {
      ...shared,
      ...nonEmpty({ cancelText: dialog.cancel, confirmText: dialog.ok }),
      callback: (close) => close(hasPress ? () => onPress(data) : undefined),
    };
  return {
    ...shared,
    isAlert: true,
    ...nonEmpty({ alertText: dialog.cancel || dialog.ok }),
    callback(close) {
      close();
      if (hasPress && !isEmpty(data)) onPress(data);
    },
  };
}
