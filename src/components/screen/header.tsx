import type { StackNavigationOptions } from '@react-navigation/stack';
import { Contained } from 'kovan-component/Contained';
import { Column } from 'kovan-component/layout';
import type { Navigator } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { HeaderBar } from './HeaderBar';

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
  /** Without effect, as a colour in `headerStyle`: the header is dark on every page. */
  themeBlack?: boolean;
  onBack?: (navigation: Navigator) => void;
  onBackClick?: (navigation: Navigator) => void;
  /** No: a swipe from the left edge doesn't lead back, as it does on an iPhone. */
  gesturesEnabled?: boolean;
  headerTransparent?: boolean;
  headerTintColor?: string;
  animationEnabled?: boolean;
}

interface BackProps {
  themeBlack?: boolean;
  navigation?: Navigator;
  onPress?: (navigation?: Navigator) => void;
  style?: StyleProp<ViewStyle>;
}

/** Two sides of a square that stands on its corner. */
const { arrow } = createStyle({
  arrow: {
    width: 24,
    height: 24,
    marginLeft: 12,
    borderLeftWidth: 4,
    borderBottomWidth: 4,
    transform: [{ rotate: '45deg' }],
  },
});

export const BackWrap = ({ themeBlack = true, navigation, onPress, ...props }: BackProps) => (
  <Column
    center
    width={88}
    height={88}
    accessibilityLabel="返回"
    {...props}
    onPress={() => (onPress ? onPress(navigation) : navigation?.goBack())}
  >
    <View style={[arrow, { borderColor: themeBlack ? colors.white : colors.black }]} />
  </Column>
);

export { BackWrap as LeftStadium };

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
      themeBlack: _,
      onBack,
      onBackClick,
      gesturesEnabled,
      animationEnabled = true,
      ...more
    } = given;
    const opened = getParam({ route }, 'title');
    const own = isSlot(headerTitle) ? headerTitle(navigation) : headerTitle;
    // What opens a screen may have its title from the servers.
    const isTitle = !fixedTitle && typeof opened === 'string' && opened !== '';
    const text = headerTitleWraper?.(navigation) ?? own ?? (isTitle ? opened : title);
    const back = onBack ?? onBackClick;
    const hasBack = !hiddenBackVisible && given.headerLeft !== null;

    return {
      ...(more as object),
      headerShown: header !== null,
      gestureEnabled: gesturesEnabled,
      animation: animationEnabled ? undefined : 'none',
      title: typeof text === 'string' ? text : title,
      headerTitle: typeof text === 'string' ? undefined : () => text,
      header: (props) => (
        <Contained
          instead={<HeaderBar options={{ headerLeft: () => <BackWrap navigation={navigation} /> }} />}
        >
          <HeaderBar options={props.options} />
        </Contained>
      ),
      headerLeft: () =>
        headerLeftWraper
          ? headerLeftWraper(navigation)
          : hasBack && <BackWrap navigation={navigation} onPress={back && (() => back(navigation))} />,
      headerRight: () => headerRightWraper?.(navigation) ?? right,
    };
  };
}

/** The same header, by names from when it had several colours. */
export {
  createNavigation as createNavigationBlack,
  createNavigation as createNavigationBlackWithBack,
  createNavigation as createNavigationWhite,
};
