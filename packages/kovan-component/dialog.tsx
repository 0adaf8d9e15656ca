import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Box, type BoxProps } from './Box';
import { Center } from './layout';
import { Popup, type PopupProps } from './Popup';
import type { PressProps } from './press';
import { TitleBar } from './TitleBar';

export { DialogFooter } from './dialogFooter';

export interface DialogBaseProps extends Omit<PopupProps, 'onOutside'> {
  title?: string;
  titleStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
  titleAlign?: TextStyle['textAlign'];
  /** Shown as is, instead of the title bar. */
  customTitle?: ReactNode;
  /** Has no effect. Kept for code outside this repository. */
  namespace?: string;
}

const styles = createStyle({
  fill: { flex: 1, width: 750 },
  around: { paddingLeft: 16, paddingRight: 16 },
  sheet: { justifyContent: 'flex-end', alignItems: 'center' },
  close: { position: 'absolute', top: '100%', left: 0, right: 0 },
});

/** A popup as wide as the screen. Apart from an optional title bar, it contains only its children. */
export function DialogBase({ children, ...props }: DialogBaseProps) {
  const { title, customTitle, titleStyle, titleTextStyle, titleAlign } = props;
  return (
    <Popup {...props} label={props.label ?? title}>
      <View style={styles.fill} pointerEvents="box-none">
        {customTitle ||
          (title && (
            <TitleBar title={title} align={titleAlign} style={titleStyle} textStyle={titleTextStyle} />
          ))}
        {children}
      </View>
    </Popup>
  );
}

type ForwardedProps = Pick<
  DialogBaseProps,
  | 'visible'
  | 'hasOverlay'
  | 'overlayOpacity'
  | 'backWithCancel'
  | 'onCancel'
  | 'onHardwareBackPress'
  | 'rank'
  | 'namespace'
  | 'label'
>;

export interface DialogCenterProps
  extends ForwardedProps,
    Omit<BoxProps, 'bottom'>,
    Pick<PressProps, 'navigation' | 'to' | 'onPress'> {
  /** Style of the area around the content. */
  outStyle?: StyleProp<ViewStyle>;
  /**
   * Shows a close icon below the content. Needs an `onPress`, or `navigation` and `to`. If `hasClose` is
   * false, the icon is hidden.
   */
  closable?: boolean;
  hasClose?: boolean;
  /** Distance from the content's lower edge to the close icon. */
  bottom?: number;
}

/** Shows its content in the middle of the screen. Taps that the content doesn't handle call `onPress`. */
export function DialogCenter(props: DialogCenterProps) {
  const {
    visible,
    hasOverlay,
    overlayOpacity,
    backWithCancel,
    onCancel,
    onHardwareBackPress,
    rank,
    label,
    ...rest
  } = props;
  const {
    namespace,
    outStyle,
    closable,
    hasClose = true,
    bottom = 72,
    onPress,
    navigation,
    to,
    ...box
  } = rest;
  const { center = true, width, padding = 48, children } = box;
  const forwardedProps = {
    visible,
    hasOverlay,
    overlayOpacity,
    backWithCancel,
    onCancel,
    onHardwareBackPress,
    rank,
    label,
  };
  return (
    <DialogBase {...forwardedProps}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => onPress?.()}
        style={[styles.flex, center && styles.center, styles.around, outStyle]}
      >
        <Box {...box} center={center} width={width === 0 ? 718 : (width ?? 750)} padding={padding}>
          {children}
          {hasClose && closable && (onPress || (navigation && to)) && (
            <Center style={[styles.close, { marginTop: getSize(bottom - 14) }]} pointerEvents="box-none">
              <Center
                width={88}
                height={88}
                accessibilityLabel="关闭"
                onPress={() => void (onCancel ?? onPress)?.()}
                navigation={navigation}
                to={to}
              >
                <Icons name="close_circle" size={60} color="white" />
              </Center>
            </Center>
          )}
        </Box>
      </Pressable>
    </DialogBase>
  );
}

/**
 * Shows its content at the bottom of the screen, without a panel around it. If you need a panel, use `Sheet`.
 * Taps on the backdrop do nothing.
 */
export const DialogBottom = ({ children, ...props }: DialogBaseProps) => (
  <DialogBase {...props} dialogAnimation="slideBottom">
    <View style={[styles.flex, styles.sheet]} pointerEvents="box-none">
      {children}
    </View>
  </DialogBase>
);
