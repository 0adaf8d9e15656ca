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
  /** Drawn unchanged in the place of the title. */
  customTitle?: ReactNode;
  /** Tells dialogs of one kind apart; drawing doesn't depend on it. */
  namespace?: string;
}

const styles = createStyle({
  fill: { flex: 1, width: 750 },
  around: { paddingLeft: 16, paddingRight: 16 },
  sheet: { justifyContent: 'flex-end', alignItems: 'center' },
  close: { position: 'absolute', top: '100%', left: 0, right: 0 },
});

/** An empty popup as wide as the screen. */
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

type Shell = Pick<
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
  extends Shell,
    Omit<BoxProps, 'bottom'>,
    Pick<PressProps, 'navigation' | 'to' | 'onPress'> {
  /** Laid over the area around the content. */
  outStyle?: StyleProp<ViewStyle>;
  /** Both on: a close icon under the content, if it has something to do. */
  closable?: boolean;
  hasClose?: boolean;
  /** From the content's lower edge to the close icon. */
  bottom?: number;
}

/** Content in the middle of the screen. A tap that nothing inside takes calls `onPress`. */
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
  const shell = {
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
    <DialogBase {...shell}>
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

/** Content at the bottom edge, without a frame: see `Sheet`. Its backdrop takes no taps. */
export const DialogBottom = ({ children, ...props }: DialogBaseProps) => (
  <DialogBase {...props} dialogAnimation="slideBottom">
    <View style={[styles.flex, styles.sheet]} pointerEvents="box-none">
      {children}
    </View>
  </DialogBase>
);
