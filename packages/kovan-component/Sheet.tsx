import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Box, Button } from './Box';
import { Cross } from './marks';
import { Popup } from './Popup';
import { Text } from './text';

export interface SheetPanelProps {
  title?: string;
  onClose: () => unknown;
  /** If set, the header shows 取消 and 确定 instead of the close icon. */
  onConfirm?: () => unknown;
  confirmText?: string;
  /** Text of the cancel button. If set, the button replaces the close icon even without `onConfirm`. */
  cancelText?: string;
  /**
   * Whether to scroll the content. Defaults to true; set it to false for pickers and lists, which scroll by
   * themselves.
   */
  scrollable?: boolean;
  /** Stays below the scrolling content, with the page's side margins; usually a button. */
  footer?: ReactNode;
  children?: ReactNode;
}

const styles = createStyle({
  panel: {
    marginTop: 'auto',
    alignSelf: 'stretch',
    maxHeight: '88%',
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    overflow: 'hidden',
  },
  side: { minWidth: 128, height: 102, paddingHorizontal: 32 },
  content: { flexGrow: 0, flexShrink: 1 },
});

const HeaderButton = (props: { onPress: () => unknown; label?: string; children: ReactNode }) => (
  <Button center accessibilityLabel={props.label} style={styles.side} onPress={props.onPress}>
    {props.children}
  </Button>
);

/** The panel of a `Sheet`, for use in a `Popup` of your own. */
export function SheetPanel({ title, onClose, onConfirm, footer, children, ...props }: SheetPanelProps) {
  const { confirmText = '确定', cancelText = onConfirm && '取消', scrollable = true } = props;
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, getSize(footer ? 32 : 68));
  const gap = <View style={styles.side} />;
  const cancel = cancelText && (
    <HeaderButton onPress={onClose}>
      <Text size={32} color="text2">
        {cancelText}
      </Text>
    </HeaderButton>
  );
  const confirm = onConfirm && (
    <HeaderButton onPress={onConfirm}>
      <Text bold size={32} color="brandText">
        {confirmText}
      </Text>
    </HeaderButton>
  );
  const cross = (
    <HeaderButton label="关闭" onPress={onClose}>
      <Cross size={34} color="text2" />
    </HeaderButton>
  );
  return (
    <Box color="white" style={[styles.panel, { paddingBottom }]}>
      <Box row centerV bbcolor="underline" style={styles.bwb2}>
        {cancel || gap}
        <Text
          center
          bold
          size={34}
          color="black"
          numberOfLines={2}
          role={title ? 'heading' : undefined}
          style={styles.flex}
        >
          {title}
        </Text>
        {confirm ?? (cancel ? gap : cross)}
      </Box>
      {scrollable ? (
        <ScrollView style={styles.content} alwaysBounceVertical={false} keyboardShouldPersistTaps="handled">
          {children}
        </ScrollView>
      ) : (
        <View style={styles.content}>{children}</View>
      )}
      {footer ? <View style={[styles.plr32, styles.pt24]}>{footer}</View> : null}
    </Box>
  );
}

/**
 * A panel that slides up from the bottom of the screen. A tap outside, the back key and the close or cancel
 * button call `onClose`.
 */
export const Sheet = ({ visible, ...props }: SheetPanelProps & { visible?: boolean }) => (
  <Popup
    visible={visible}
    label={props.title}
    dialogAnimation="slideBottom"
    onCancel={props.onClose}
    onOutside={props.onClose}
  >
    <SheetPanel {...props} />
  </Popup>
);
