import type { ViewStyle } from 'react-native';
import { ButtonBar, type ButtonBarProps } from './ButtonBar';

interface DialogFooterProps extends Pick<ButtonBarProps, 'missing'> {
  cancelText?: string;
  onCancel?: () => unknown;
  cancelTextColor?: string;
  confirmText?: string;
  onConfirm?: () => unknown;
  /** Makes the confirm button red, for a destructive action. */
  danger?: boolean;
  radius?: number;
  height?: number;
  style?: ViewStyle;
}

/** The buttons of a dialog. The cancel button needs both `cancelText` and `onCancel`. */
export function DialogFooter({
  cancelText,
  onCancel,
  cancelTextColor,
  confirmText,
  onConfirm,
  ...bar
}: DialogFooterProps) {
  if (!cancelText && !onCancel && !confirmText && !onConfirm) return null;
  const cancel = { text: cancelText, color: cancelTextColor, onPress: onCancel };
  const confirm = { text: confirmText, onPress: onConfirm };
  return <ButtonBar {...bar} buttons={cancelText && onCancel ? [cancel, confirm] : [confirm]} />;
}

interface DialogFooterButtonsProps extends Pick<ButtonBarProps, 'missing'> {
  /** Whether to show two buttons instead of one. */
  multi?: boolean;
  confirmText?: string;
  confirmTextColor?: string;
  onConfirm?: () => unknown;
  cancelText?: string;
  cancelTextColor?: string;
  onCancel?: () => unknown;
  danger?: boolean;
  overflow?: ViewStyle['overflow'];
}

export function DialogFooterButtons({
  multi,
  confirmText = '确定',
  confirmTextColor,
  onConfirm,
  cancelText = '取消',
  cancelTextColor,
  onCancel,
  danger,
  missing,
  overflow = 'hidden',
}: DialogFooterButtonsProps) {
  const cancel = { text: cancelText, color: cancelTextColor, onPress: onCancel };
  const confirm = { text: confirmText, color: confirmTextColor, onPress: onConfirm };
  return (
    <ButtonBar
      danger={danger}
      missing={missing}
      buttons={multi ? [cancel, confirm] : [confirm]}
      style={{ overflow }}
    />
  );
}
