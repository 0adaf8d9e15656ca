import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { ButtonBar } from './ButtonBar';
import { Column } from './layout';
import { Popup, type PopupProps } from './Popup';
import { TitleBar } from './TitleBar';
import { isText, Text } from './text';

interface Look
  extends Pick<
    PopupProps,
    'visible' | 'rank' | 'dialogAnimation' | 'backWithCancel' | 'onHardwareBackPress' | 'onOutside'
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
  footerVisible?: boolean;
  /** Drawn under the buttons. */
  footerSuffix?: ReactNode;
}

interface FrameProps extends Look {
  onCancel?: () => unknown;
  onConfirm?: () => unknown;
}

const styles = createStyle({
  card: { borderRadius: 16, overflow: 'hidden', flexShrink: 1 },
  box: { maxHeight: '90%' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  body: { backgroundColor: '#fff', alignItems: 'center' },
  lonely: { paddingVertical: 56 },
});

/** Title, message and buttons. Its owner hides it: a press only calls its handler. */
export function DialogBase(props: FrameProps) {
  const { title, content, component, padding = 48, cancelVisible = true, footerVisible = true } = props;
  const hasBody = Boolean(content || component);
  const buttons = [
    { text: props.cancelText ?? '取消', color: props.cancelTextColor ?? '#757575', onPress: props.onCancel },
    { text: props.confirmText ?? '确认', color: props.confirmTextColor ?? 'brand', onPress: props.onConfirm },
  ];
  return (
    <Popup {...props} label={isText(title) ? String(title) : undefined}>
      <View style={[styles.box, { width: getSize(props.width || 510) }]} pointerEvents="box-none">
        <View style={[styles.card, props.style]}>
          <ScrollView style={styles.scroll} alwaysBounceVertical={false} keyboardShouldPersistTaps="handled">
            {isText(title) && title !== '' ? (
              <TitleBar
                title={String(title)}
                size={props.titleFontSize}
                align={props.titleAlign ?? 'left'}
                color={props.titleColor ?? '#212121'}
                bold={600}
                style={!hasBody && styles.lonely}
              />
            ) : (
              title || null
            )}
            {hasBody && (
              <Column padding={padding} style={[styles.body, Boolean(title) && { paddingTop: 0 }]}>
                {isText(content) ? (
                  <Text
                    size={props.contentSize ?? 32}
                    color={props.contentColor ?? '#212121'}
                    lineHeight={40}
                  >
                    {content}
                  </Text>
                ) : (
                  content
                )}
                {component}
              </Column>
            )}
          </ScrollView>
          {footerVisible && <ButtonBar buttons={cancelVisible ? buttons : buttons.slice(1)} />}
        </View>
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
  contentSize = 28,
  titleAlign = 'center',
  cancelVisible = false,
  confirmText = '确认',
  alertText = '我知道了',
  tapConfirm,
  tapCancel,
  tapAlert,
  ...look
}: ConfirmDialogProps) => (
  <DialogBase
    {...look}
    {...{ contentSize, titleAlign }}
    visible={state || visible}
    content={content || contentText}
    cancelVisible={!isAlert || cancelVisible}
    confirmText={isAlert ? alertText : confirmText}
    onConfirm={isAlert ? tapAlert : tapConfirm}
    onCancel={tapCancel}
  />
);
