import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { ButtonBar } from './ButtonBar';
import { balanced, DialogTitle, dialogWidth, floating } from './DialogCard';
import { Column } from './layout';
import { Popup, type PopupProps } from './Popup';
import { readableColor, usePalette } from './palette';
import { isText, Text } from './text';

interface CommonProps
  extends Pick<
    PopupProps,
    | 'visible'
    | 'rank'
    | 'dialogAnimation'
    | 'backWithCancel'
    | 'onHardwareBackPress'
    | 'onOutside'
    | 'onLeave'
  > {
  /** In design units. */
  width?: number;
  style?: StyleProp<ViewStyle>;
  /** A string, or an element that fills the whole title area. */
  title?: ReactNode;
  titleFontSize?: number;
  titleAlign?: TextStyle['textAlign'];
  titleColor?: Color;
  content?: ReactNode;
  /** Shown below the content. */
  component?: ReactNode;
  contentSize?: number;
  contentColor?: Color;
  padding?: number;
  cancelVisible?: boolean;
  cancelText?: string;
  cancelTextColor?: Color;
  confirmText?: string;
  confirmTextColor?: Color;
  /** For destructive actions: the main button and the text below the title are red. */
  danger?: boolean;
  /** Whether the confirmed action is running. */
  busy?: boolean;
  footerVisible?: boolean;
  /** Shown below the buttons. */
  footerSuffix?: ReactNode;
}

interface FrameProps extends CommonProps {
  onCancel?: () => unknown;
  onConfirm?: () => unknown;
}

const styles = createStyle({
  card: { borderRadius: 32, overflow: 'hidden', flexShrink: 1 },
  box: { maxHeight: '90%' },
  scroll: { flexGrow: 0, flexShrink: 1 },
});

/** Messages with more characters than this are left-aligned like a paragraph. */
const maxCentredLength = 60;
/** `textWrap: 'balance'` only suits a few lines. For longer text, just avoid a very short last line. */
const longTextStyle = { textWrap: 'pretty' } as TextStyle;

function Message({ content, title, danger, contentSize, contentColor }: CommonProps) {
  const palette = usePalette();
  const underTitle = danger ? palette.danger : palette.text2;
  const size = contentSize ?? (title ? 30 : 32);
  const isShort = String(content).length <= maxCentredLength;
  return (
    <Text
      size={size}
      lineHeight={size + 16}
      color={readableColor(contentColor ?? (title ? underTitle : palette.text), palette)}
      center={isShort}
      style={isShort ? balanced : longTextStyle}
    >
      {content}
    </Text>
  );
}

/**
 * A dialog with a title, a message and buttons. The buttons only call their handlers: the parent has to close
 * the dialog.
 */
function Frame(props: FrameProps) {
  const { title, content, component, padding = 48, cancelVisible = true, footerVisible = true } = props;
  const hasBody = Boolean(content || component);
  // If the title is an element, the card has no background or shadow: the element may be an image with a
  // shape of its own.
  const hasCustomTitle = Boolean(title) && !isText(title);
  const buttons = [
    { text: props.cancelText ?? '取消', color: props.cancelTextColor, onPress: props.onCancel },
    { text: props.confirmText ?? '确认', color: props.confirmTextColor, onPress: props.onConfirm },
  ];
  return (
    <Popup
      {...props}
      label={isText(title) ? String(title) : undefined}
      message={isText(content) ? String(content) : undefined}
    >
      <View style={[styles.box, { width: getSize(props.width || dialogWidth) }]} pointerEvents="box-none">
        <Column
          color={hasCustomTitle ? undefined : 'white'}
          style={[styles.card, !hasCustomTitle && floating, props.style]}
        >
          <ScrollView style={styles.scroll} alwaysBounceVertical={false} keyboardShouldPersistTaps="handled">
            {hasCustomTitle && title}
            {isText(title) && title !== '' && (
              <View style={!hasBody && styles.mb24}>
                <DialogTitle size={props.titleFontSize} align={props.titleAlign} color={props.titleColor}>
                  {title}
                </DialogTitle>
              </View>
            )}
            {hasBody && (
              <Column
                centerH
                color="white"
                padding={padding}
                style={[Boolean(title) && { paddingTop: 0 }, padding > 40 && styles.pb40]}
              >
                {isText(content) ? <Message {...props} /> : content}
                {component}
              </Column>
            )}
          </ScrollView>
          {footerVisible && (
            <ButtonBar
              danger={props.danger}
              busy={props.busy}
              buttons={cancelVisible ? buttons : buttons.slice(1)}
            />
          )}
        </Column>
        {props.footerSuffix}
      </View>
    </Popup>
  );
}

export interface ConfirmDialogProps extends CommonProps {
  state?: boolean;
  /** Whether to show a notice with one button. */
  isAlert?: boolean;
  contentText?: ReactNode;
  alertText?: string;
  tapConfirm?: () => unknown;
  tapCancel?: () => unknown;
  tapAlert?: () => unknown;
}

/** A question with two buttons or a notice with one. */
export const ConfirmDialog = ({
  state,
  visible,
  isAlert,
  content,
  contentText,
  cancelVisible = false,
  confirmText = '确认',
  alertText = '我知道了',
  tapConfirm,
  tapCancel,
  tapAlert,
  ...commonProps
}: ConfirmDialogProps) => (
  <Frame
    {...commonProps}
    visible={state || visible}
    content={content || contentText}
    cancelVisible={!isAlert || cancelVisible}
    confirmText={isAlert ? alertText : confirmText}
    onConfirm={isAlert ? tapAlert : tapConfirm}
    onCancel={tapCancel}
  />
);
