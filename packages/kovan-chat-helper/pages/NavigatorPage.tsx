import { useIsFocused } from '@react-navigation/native';
import { Ground } from 'kovan-component/ground';
import { colors } from 'kovan-style/colors';
import type { ComponentType, ReactNode } from 'react';
import { View } from 'react-native';
import { NavBar, type NavBarProps } from './NavBar';

export interface NavigatorPageProps
  extends Omit<NavBarProps, 'leftHidden' | 'renderLeftView' | 'renderRightView'> {
  showBackButton?: boolean;
  /** In place of the way back. */
  leftView?: ReactNode;
  rightView?: ReactNode;
  navBarHidden?: boolean;
  /** What its body gets, beside `isFocused`. */
  passProps?: object;
  children: ComponentType<any>;
}

const filling = { flex: 1, backgroundColor: colors.bg };

/** A page of the chats' own stack: a bar, and a component as its body that knows whether it is on top. */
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
      <Ground color="bg">
        <Body {...passProps} isFocused={isFocused} />
      </Ground>
    </View>
  );
}
