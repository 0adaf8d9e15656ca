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
import { inertIf, restoreFocus } from './focus';
import { KeyboardScrollView } from './KeyboardScrollView';
import { KeyboardScrollContext, type KeyboardScroller } from './keyboardScroll';
import { Backdrop, isDark } from './palette';
import { safeViewDefaults } from './safeViewDefaults';
import { BackButton, StatusBar } from './screenEffects';
import { TouchBlocker } from './TouchBlocker';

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
  /** Style of the screen and of its scroll view. */
  defaultStyle?: Style;
  /** Style of the scroll view's content. */
  wrapperStyle?: Style;
  padding?: boolean;
  top?: boolean;
  /** Makes the screen scroll and keeps the focused input above the keyboard. `keyboard` does the same. */
  scrollable?: boolean;
  keyboard?: boolean;
  keyboardShouldPersistTaps?: ScrollViewProps['keyboardShouldPersistTaps'];
  /** Shown after the content, but only if the screen scrolls. */
  footer?: ReactNode;
  /**
   * Stays below the scrolling content; usually a `BottomBar`. While its `busy` prop is true, nothing above it
   * can be changed.
   */
  bottomBar?: ReactNode;
  /** Handles the back key with `onBackPress`, which returns true if it has handled the press. */
  back?: boolean;
  onBackPress?: () => unknown;
  /**
   * For a start screen: the first press of the back key shows a hint, the second one leaves the app. Only
   * Android apps can be left this way.
   */
  exit?: boolean;
  onExit?: () => void;
  setRef?: (scroller: KeyboardScroller | null) => void;
  setSafeAreaRef?: (area: View | null) => void;
  statusBar?: boolean;
  barStyle?: BarStyle;
  iosWithSafeView?: boolean;
}

/**
 * Locks the screen while the bottom bar is busy, so that what gets sent is what the user saw when they tapped
 * the button.
 */
function ContentLock() {
  useEffect(() => {
    Keyboard.dismiss();
    return restoreFocus;
  }, []);
  return <TouchBlocker />;
}

const backgroundOf = (style: Style) => StyleSheet.flatten(style)?.backgroundColor as string | undefined;

function exitOnSecondPress(onExit?: () => void) {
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

const bottomEdge: Edge[] = ['bottom'];

/** The outermost component of nearly every screen. */
export function SafeView(props: SafeViewProps) {
  const { screen, ...defaults } = safeViewDefaults;
  const { style = defaults.style, statusBar = defaults.statusBar, barStyle = defaults.barStyle } = props;
  const { defaultStyle, exit, onExit, onBackPress } = props;
  const kbScrollViewRef = useScreenHandle(props.ref);
  // If there is a header, it already leaves room for the status bar, so skip the top edge.
  const edges: Edge[] = useContext(HeaderShownContext) ? ['left', 'right'] : ['left', 'right', 'top'];
  const hasBar = 'bottomBar' in props;
  if (!hasBar) edges.push('bottom');
  const background = backgroundOf([screen, defaultStyle, style]);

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
    const backgroundColor = isDark(background) === false ? colors.white : background;
    const isBusy = isValidElement<{ busy?: boolean }>(props.bottomBar) && Boolean(props.bottomBar.props.busy);
    content = (
      <SafeAreaView edges={bottomEdge} style={[styles.flex, { backgroundColor }]}>
        <View style={styles.flex} {...inertIf(isBusy)}>
          {content}
        </View>
        {isBusy && <ContentLock />}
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
        <BackButton onBack={() => (exit ? exitOnSecondPress(onExit) : onBackPress?.())} />
      )}
      <Backdrop color={background}>{content}</Backdrop>
    </>
  );
}
