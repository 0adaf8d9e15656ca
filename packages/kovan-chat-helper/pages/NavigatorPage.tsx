import { useIsFocused } from '@react-navigation/native';
import { Backdrop } from 'kovan-component/palette';
import { colors } from 'kovan-style/colors';
import type { ComponentType, ReactNode } from 'react';
import { View } from 'react-native';
import { NavBar, type NavBarProps } from './NavBar';

export interface NavigatorPageProps
  extends Omit<NavBarProps, 'leftHidden' | 'renderLeftView' | 'renderRightView'> {
  showBackButton?: boolean;
  /** Replaces the back button. */
  leftView?: ReactNode;
  rightView?: ReactNode;
  navBarHidden?: boolean;
  /** Props for the page's body, in addition to `isFocused`. */
  passProps?: object;
  children: ComponentType<any>;
}

const filling = { flex: 1, backgroundColor: colors.bg };

/**
 * A page on a `PageStack`: a navigation bar, and a body component whose `isFocused` is true while the page is
 * on top.
 */
export function NavigatorPage({
  showBackButton = true,
  leftView,
  rightView,
  navBarHidden,
  passProps,
  children: Body,
  ...bar
}: NavigatorPageProps) {
  const isFocused = useIsFocused();
  return (
    <View style={filling}>
      {!navBarHidden && (
        <NavBar
          {...bar}
          leftHidden={!showBackButton}
          renderLeftView={leftView ? () => leftView : undefined}
          renderRightView={rightView ? () => rightView : undefined}
        />
      )}
      <Backdrop color="bg">
        <Body {...passProps} isFocused={isFocused} />
      </Backdrop>
    </View>
  );
}
