import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { ButtonBar } from './ButtonBar';
import { balanced, DialogTitle, dialogWidth, floating } from './DialogCard';
import { readable, useInk } from './ground';
import { Column } from './layout';
import { Popup, type PopupProps } from './Popup';
import { isText, Text } from './text';

interface Look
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
  /** A text, or a view that takes the whole title area. */
  title?: ReactNode;
  titleFontSize?: number;
  titleAlign?: TextStyle['textAlign'];
  titleColor?: Color;
  content?: ReactNode;
  /** Drawn under the content. */
  component?: ReactNode;
  contentSize?: number;
  contentColor?: Color;
  padding?: number;
  cancelVisible?: boolean;
  cancelText?: string;
  cancelTextColor?: Color;
  confirmText?: string;
  confirmTextColor?: Color;
  /** Confirming destroys something: the main button and the text under the question are red. */
  danger?: boolean;
  /** What was confirmed is under way. */
  busy?: boolean;
  footerVisible?: boolean;
  /** Drawn under the buttons. */
  footerSuffix?: ReactNode;
}

interface FrameProps extends Look {
  onCancel?: () => unknown;
  onConfirm?: () => unknown;
}

const styles = createStyle({
  card: { borderRadius: 32, overflow: 'hidden', flexShrink: 1 },
  box: { maxHeight: '90%' },
  scroll: { flexGrow: 0, flexShrink: 1 },
});

/** More letters than these are read as a paragraph, from the left. */
const fewLines = 60;
/** Where a text is too long to be balanced. */
const unbroken = { textWrap: 'pretty' } as TextStyle;

function Message({ content, title, danger, contentSize, contentColor }: Look) {
  const ink = useInk();
  const underTitle = danger ? ink.danger : ink.text2;
  const size = contentSize ?? (title ? 30 : 32);
  const isShort = String(content).length <= fewLines;
  return (
    <Text
      size={size}
      lineHeight={size + 16}
      color={readable(contentColor ?? (title ? underTitle : ink.text), ink)}
      center={isShort}
      style={isShort ? balanced : unbroken}
    >
      {content}
    </Text>
  );
}

/** Title, message and buttons. Its owner hides it: a press only calls its handler. */
function Frame(props: FrameProps) {
  const { title, content, component, padding = 48, cancelVisible = true, footerVisible = true } = props;
  const hasBody = Boolean(content || component);
  // A view in the title's place may be a picture with an outline of its own.
  const isComposed = Boolean(title) && !isText(title);
  const buttons = [
    { text: props.cancelText ?? '取消', color: props.cancelTextColor, onPress: props.onCancel },
    { text: props.confirmText ?? '确认', color: props.confirmTextColor, onPress: props.onConfirm },
  ];
  return (
    <Popup {...props} label={isText(title) ? String(title) : undefined}>
      <View style={[styles.box, { width: getSize(props.width || dialogWidth) }]} pointerEvents="box-none">
        <Column
          color={isComposed ? undefined : 'white'}
          style={[styles.card, !isComposed && floating, props.style]}
        >
          <ScrollView style={styles.scroll} alwaysBounceVertical={false} keyboardShouldPersistTaps="handled">
            {isComposed && title}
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

export interface ConfirmDialogProps extends Look {
  state?: boolean;
  /** A notice with one button. */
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
  ...look
}: ConfirmDialogProps) => (
  <Frame
    {...look}
    visible={state || visible}
    content={content || contentText}
    cancelVisible={!isAlert || cancelVisible}
    confirmText={isAlert ? alertText : confirmText}
    onConfirm={isAlert ? tapAlert : tapConfirm}
    onCancel={tapCancel}
  />
);
