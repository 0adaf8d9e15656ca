import type { StackNavigationOptions } from '@react-navigation/stack';
import { Column } from 'kovan-component/layout';
import { StatusBar } from 'kovan-component/screenEffects';
import { device } from 'kovan-platform/device';
import type { Navigator } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';

interface Screen {
  navigation: Navigator;
  route?: { params?: { title?: string } };
}

type Slot = (navigation: Navigator) => ReactNode;

export interface HeaderOptions {
  title?: string;
  /** Keeps `title` even when the screen was opened with a title of its own. */
  fixedTitle?: boolean;
  headerTitle?: ReactNode | Slot;
  headerTitleWraper?: Slot;
  headerLeftWraper?: Slot;
  headerRightWraper?: Slot;
  headerLeft?: null;
  right?: ReactNode;
  /** `null`: no header. */
  header?: null;
  hiddenBackVisible?: boolean;
  headerStyle?: ViewStyle;
  headerTitleStyle?: TextStyle;
  headerTitleContainerStyle?: ViewStyle;
  headerLeftContainerStyle?: ViewStyle;
  headerRightContainerStyle?: ViewStyle;
  themeBlack?: boolean;
  onBack?: (navigation: Navigator) => void;
  onBackClick?: (navigation: Navigator) => void;
  gesturesEnabled?: boolean;
  headerTransparent?: boolean;
  headerTintColor?: string;
  animationEnabled?: boolean;
  [more: string]: unknown;
}

const dark = '#1e1e1e';

interface BackProps {
  themeBlack?: boolean;
  navigation?: Navigator;
  onPress?: (navigation?: Navigator) => void;
  style?: StyleProp<ViewStyle>;
}

/** Two sides of a square that stands on its corner. */
const { arrow } = createStyle({
  arrow: {
    width: 22,
    height: 22,
    marginLeft: 6,
    borderLeftWidth: 3,
    borderBottomWidth: 3,
    transform: [{ rotate: '45deg' }],
  },
});

export const BackWrap = ({ themeBlack, navigation, onPress, ...props }: BackProps) => (
  <Column
    width={80}
    height={80}
    centerV
    centerH={device.os === 'ios'}
    accessibilityLabel="返回"
    {...props}
    onPress={() => (onPress ? onPress(navigation) : navigation?.goBack())}
  >
    <View style={[arrow, { borderColor: themeBlack ? '#fff' : dark }]} />
  </Column>
);

export const LeftStadium = ({ themeBlack = true, ...props }: BackProps) => (
  <BackWrap themeBlack={themeBlack} {...props} />
);

const isSlot = (title: HeaderOptions['headerTitle']): title is Slot => typeof title === 'function';

/** The options of a screen's header, in the words that route maps use. */
export function createNavigation(given: HeaderOptions = {}) {
  return ({ navigation, route }: Screen): StackNavigationOptions => {
    const {
      title = '',
      fixedTitle,
      headerTitle,
      headerTitleWraper,
      headerLeftWraper,
      headerRightWraper,
      right,
      header,
      hiddenBackVisible,
      themeBlack,
      onBack,
      onBackClick,
      gesturesEnabled = true,
      animationEnabled = true,
      headerStyle,
      headerTitleStyle,
      ...more
    } = given;
    const opened = getParam({ route }, 'title');
    const own = isSlot(headerTitle) ? headerTitle(navigation) : headerTitle;
    const text = headerTitleWraper?.(navigation) ?? own ?? ((!fixedTitle && opened) || title);
    const back = onBack ?? onBackClick;
    const hasBack = !hiddenBackVisible && given.headerLeft !== null;
    const background = { backgroundColor: themeBlack ? dark : '#fff', ...headerStyle };

    return {
      ...(more as object),
      headerShown: header !== null,
      gestureEnabled: gesturesEnabled,
      animation: animationEnabled ? undefined : 'none',
      title: typeof text === 'string' ? text : title,
      headerTitle: typeof text === 'string' ? undefined : () => text,
      headerTitleAlign: 'center',
      headerShadowVisible: false,
      headerStyle: background,
      headerTitleStyle: { color: themeBlack ? '#fff' : dark, fontSize: getSize(36), ...headerTitleStyle },
      headerLeft: () => (
        <>
          {/* A phone's clock stands on the header. */}
          {!themeBlack && <StatusBar barStyle="dark-content" color={background.backgroundColor as string} />}
          {headerLeftWraper
            ? headerLeftWraper(navigation)
            : hasBack && (
                <BackWrap
                  themeBlack={themeBlack}
                  navigation={navigation}
                  onPress={back && (() => back(navigation))}
                  style={{ marginLeft: getSize(32) }}
                />
              )}
        </>
      ),
      headerRight: () => headerRightWraper?.(navigation) ?? right,
    };
  };
}

export const createNavigationWhite = (options: HeaderOptions = {}) =>
  createNavigation({ themeBlack: false, ...options });

export const createNavigationBlack = (options: HeaderOptions = {}) =>
  createNavigation({ themeBlack: true, ...options });

export const createNavigationBlackWithBack = createNavigationBlack;
