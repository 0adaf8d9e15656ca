import type { StackNavigationOptions } from '@react-navigation/stack';
import { ErrorBoundary } from 'kovan-component/ErrorBoundary';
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

type HeaderRenderer = (navigation: Navigator) => ReactNode;

export interface HeaderOptions {
  title?: string;
  /** Shows `title` even if the screen was opened with a `title` parameter. */
  fixedTitle?: boolean;
  headerTitle?: ReactNode | HeaderRenderer;
  headerTitleWraper?: HeaderRenderer;
  headerLeftWraper?: HeaderRenderer;
  headerRightWraper?: HeaderRenderer;
  headerLeft?: null;
  right?: ReactNode;
  /** `null` hides the header. */
  header?: null;
  hiddenBackVisible?: boolean;
  headerStyle?: ViewStyle;
  headerTitleStyle?: TextStyle;
  headerTitleContainerStyle?: ViewStyle;
  headerLeftContainerStyle?: ViewStyle;
  headerRightContainerStyle?: ViewStyle;
  /** Has no effect, and neither does a colour in `headerStyle`: the header is dark on every page. */
  themeBlack?: boolean;
  onBack?: (navigation: Navigator) => void;
  onBackClick?: (navigation: Navigator) => void;
  /** If false, swiping from the left edge doesn't go back on an iPhone. */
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

/** The back arrow: two sides of a square, rotated by 45 degrees. */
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

const isRenderer = (title: HeaderOptions['headerTitle']): title is HeaderRenderer =>
  typeof title === 'function';

/** Converts the header options of a route map to the navigator's options. */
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
    const titleParam = getParam({ route }, 'title');
    const customTitle = isRenderer(headerTitle) ? headerTitle(navigation) : headerTitle;
    // Check the type: the `title` parameter may come from the servers.
    const hasTitleParam = !fixedTitle && typeof titleParam === 'string' && titleParam !== '';
    const text = headerTitleWraper?.(navigation) ?? customTitle ?? (hasTitleParam ? titleParam : title);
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
        <ErrorBoundary
          fallback={<HeaderBar options={{ headerLeft: () => <BackWrap navigation={navigation} /> }} />}
        >
          <HeaderBar options={props.options} />
        </ErrorBoundary>
      ),
      headerLeft: () =>
        headerLeftWraper
          ? headerLeftWraper(navigation)
          : hasBack && <BackWrap navigation={navigation} onPress={back && (() => back(navigation))} />,
      headerRight: () => headerRightWraper?.(navigation) ?? right,
    };
  };
}

/** Old names of `createNavigation`, from when the header had several colours. */
export {
  createNavigation as createNavigationBlack,
  createNavigation as createNavigationBlackWithBack,
  createNavigation as createNavigationWhite,
};
