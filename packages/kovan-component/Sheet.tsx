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
  /** With it the head has 取消 and 确定 in place of the cross. */
  onConfirm?: () => unknown;
  confirmText?: string;
  /** 取消 in place of the cross, also without `onConfirm`. */
  cancelText?: string;
  /** No: the content scrolls by itself, as wheels and lists do. */
  scrollable?: boolean;
  /** Stays under the content, between the page's edges: a button. */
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

const Side = (props: { onPress: () => unknown; label?: string; children: ReactNode }) => (
  <Button center accessibilityLabel={props.label} style={styles.side} onPress={props.onPress}>
    {props.children}
  </Button>
);

/** The white frame alone, for whoever has a `Popup` already. */
export function SheetPanel({ title, onClose, onConfirm, footer, children, ...props }: SheetPanelProps) {
  const { confirmText = '确定', cancelText = onConfirm && '取消', scrollable = true } = props;
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, getSize(footer ? 32 : 68));
  const gap = <View style={styles.side} />;
  const cancel = cancelText && (
    <Side onPress={onClose}>
      <Text size={32} color="text2">
        {cancelText}
      </Text>
    </Side>
  );
  const confirm = onConfirm && (
    <Side onPress={onConfirm}>
      <Text bold size={32} color="brandText">
        {confirmText}
      </Text>
    </Side>
  );
  const cross = (
    <Side label="关闭" onPress={onClose}>
      <Cross size={34} color="text2" />
    </Side>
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

/** The one frame of all that rises from below. The dimmed page, the back key and its head ask for `onClose`. */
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
