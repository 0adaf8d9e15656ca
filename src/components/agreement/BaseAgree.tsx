import { Column, SizedBox } from 'kovan-component/layout';
import type { ScreenProps } from 'kovan-state/navigator';
import type { Color } from 'kovan-style/colors';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebScreen } from '../web/WebScreen';
import { ConsentRow } from './ConsentRow';

export interface BaseAgreeProps extends ScreenProps {
  url: string;
  /** Names the page for screen readers. */
  title?: string;
  onScrollToEnd?: () => void;
  agree?: boolean;
  toggleAgree?: () => void;
  /** Whether to show the checkbox. */
  agreeVisible?: boolean;
  tipText?: string;
  tipTextColor?: Color;
  /**
   * A `ReadAt` that says when the manager agreed. Shown below the page, or in the panel with the buttons if
   * `innerReadAt` is set.
   */
  readAt?: ReactNode;
  innerReadAt?: boolean;
  /** Draws a divider above the buttons. */
  line?: boolean;
  bottomColor?: Color;
  containerStyle?: StyleProp<ViewStyle>;
  wrapStyle?: StyleProp<ViewStyle>;
  /** The buttons. */
  children?: ReactNode;
}

/**
 * A page with an agreement, a checkbox to accept it, and buttons. `useConsent` keeps the checkbox's state.
 */
export function BaseAgree({
  agree = false,
  agreeVisible = true,
  tipText = '确认已查阅以上的全部协议内容，并对内容没有异议。',
  tipTextColor = 'black',
  bottomColor = 'white',
  ...props
}: BaseAgreeProps) {
  const panel = (
    <Column style={props.wrapStyle}>
      <Column color={bottomColor} style={props.containerStyle}>
        {props.innerReadAt && props.readAt}
        {agreeVisible && (
          <ConsentRow text={tipText} color={tipTextColor} checked={agree} onPress={props.toggleAgree} />
        )}
        {props.line && <SizedBox height={2} color="underline" />}
        {props.children}
        <SizedBox height={16} />
      </Column>
    </Column>
  );
  return (
    <WebScreen
      {...props}
      header={<SizedBox height={16} />}
      footer={
        <>
          {!props.innerReadAt && props.readAt}
          {panel}
        </>
      }
    />
  );
}
