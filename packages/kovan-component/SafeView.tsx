import { HeaderShownContext } from '@react-navigation/elements';
import type { BarStyle } from 'kovan-platform/device';
import { toastInfo } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { existApp } from 'kovan-util/tools';
import {
  isValidElement,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
} from 'react';
import {
  Keyboard,
  Platform,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { Cover } from './Cover';
import { covered, giveBack } from './focus';
import { Ground, isDark } from './ground';
import { KeyboardScrollView } from './KeyboardScrollView';
import { KeyboardScrollContext, type KeyboardScroller } from './keyboardScroll';
import { safeViewDefaults } from './safeViewDefaults';
import { BackButton, StatusBar } from './screenEffects';

type Style = StyleProp<ViewStyle>;

export interface SafeViewHandle {
  scrollToTop(): void;
  scrollToEnd(): void;
  scrollToEndWithDelay(milliseconds?: number): void;
  scrollToNode: KeyboardScroller['scrollToFocusedInput'];
}

export interface SafeViewProps {
  children?: ReactNode;
  ref?: Ref<SafeViewHandle>;
  style?: Style;
  /** Of the screen and of its scroll view. */
  defaultStyle?: Style;
  /** Of the scroll view's content. */
  wrapperStyle?: Style;
  padding?: boolean;
  top?: boolean;
  /** Either one makes the screen scroll and keeps the focused input above the keyboard. */
  scrollable?: boolean;
  keyboard?: boolean;
  keyboardShouldPersistTaps?: ScrollViewProps['keyboardShouldPersistTaps'];
  /** Follows the content; drawn only where the screen scrolls. */
  footer?: ReactNode;
  /** Stays at the foot, outside of what scrolls: a `BottomBar`. While it is `busy`, nothing above it can be changed. */
  bottomBar?: ReactNode;
  /** Takes the device's back button: a true answer of `onBackPress` consumes the press. */
  back?: boolean;
  onBackPress?: () => unknown;
  /** A first screen: the back button asks for a second press and then leaves the app. */
  exit?: boolean;
  onExit?: () => void;
  setRef?: (scroller: KeyboardScroller | null) => void;
  setSafeAreaRef?: (area: View | null) => void;
  statusBar?: boolean;
  barStyle?: BarStyle;
  iosWithSafeView?: boolean;
}

/** What shows when the button is tapped is what goes out. */
function Held() {
  useEffect(() => {
    Keyboard.dismiss();
    return giveBack;
  }, []);
  return <Cover />;
}

const backgroundOf = (style: Style) => StyleSheet.flatten(style)?.backgroundColor as string | undefined;

function leaveOnSecondPress(onExit?: () => void) {
  return existApp(() => {
    onExit?.();
    toastInfo('再按一次退出');
  });
}

function useScreenHandle(ref: SafeViewProps['ref']) {
  const scroller = useRef<KeyboardScroller>(null);
  const scrollToEnd = () => scroller.current?.scrollToEnd();
  useImperativeHandle(ref, () => ({
    scrollToTop: () => scroller.current?.scrollToTop(),
    scrollToEnd,
    scrollToEndWithDelay: (milliseconds = 300) => void setTimeout(scrollToEnd, milliseconds),
    scrollToNode: (node, extraHeight) => scroller.current?.scrollToFocusedInput(node, extraHeight),
  }));
  return scroller;
}

const foot: Edge[] = ['bottom'];

/** The outermost component of nearly every screen. */
export function SafeView(props: SafeViewProps) {
  const { screen, ...usual } = safeViewDefaults;
  const { style = usual.style, statusBar = usual.statusBar, barStyle = usual.barStyle } = props;
  const { defaultStyle, exit, onExit, onBackPress } = props;
  const kbScrollViewRef = useScreenHandle(props.ref);
  // A header has left room for the phone's own bar already.
  const edges: Edge[] = useContext(HeaderShownContext) ? ['left', 'right'] : ['left', 'right', 'top'];
  const hasBar = 'bottomBar' in props;
  if (!hasBar) edges.push('bottom');
  const ground = backgroundOf([screen, defaultStyle, style]);

  let content = props.children;
  if (Platform.OS !== 'ios' || props.iosWithSafeView !== false) {
    const padding = [props.padding && [styles.pdef, styles.pt32], props.top && styles.pt50];
    content = (
      <SafeAreaView
        ref={props.setSafeAreaRef}
        edges={edges}
        style={[styles.flex, screen, defaultStyle, padding, style]}
      >
        {content}
      </SafeAreaView>
    );
  }
  if (props.scrollable || props.keyboard) {
    content = (
      <KeyboardScrollView
        ref={(scroller) => {
          kbScrollViewRef.current = scroller;
          props.setRef?.(scroller);
        }}
        style={[screen, defaultStyle]}
        contentContainerStyle={[{ flexGrow: 1 }, props.wrapperStyle]}
        keyboardShouldPersistTaps={props.keyboardShouldPersistTaps ?? 'handled'}
      >
        <KeyboardScrollContext value={{ kbScrollViewRef }}>{content}</KeyboardScrollContext>
        {props.footer}
      </KeyboardScrollView>
    );
  }
  if (hasBar) {
    const backgroundColor = isDark(ground) === false ? colors.white : ground;
    const isBusy = isValidElement<{ busy?: boolean }>(props.bottomBar) && Boolean(props.bottomBar.props.busy);
    content = (
      <SafeAreaView edges={foot} style={[styles.flex, { backgroundColor }]}>
        <View style={styles.flex} {...covered(isBusy)}>
          {content}
        </View>
        {isBusy && <Held />}
        {props.bottomBar}
      </SafeAreaView>
    );
  }
  return (
    <>
      {statusBar && (
        <StatusBar barStyle={barStyle} color={backgroundOf(defaultStyle) ?? backgroundOf(style)} />
      )}
      {(props.back || exit) && (
        <BackButton onBack={() => (exit ? leaveOnSecondPress(onExit) : onBackPress?.())} />
      )}
      <Ground color={ground}>{content}</Ground>
    </>
  );
}
