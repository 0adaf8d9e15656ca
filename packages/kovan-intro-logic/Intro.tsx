import { useOnDark } from 'kovan-component/ground';
import { createContext, type ReactNode, use, useEffect, useRef } from 'react';
import { type LayoutRectangle, View, type ViewProps } from 'react-native';
import { type IntroStepRecord, register } from './registry';

/** Set around the lit copy of a control, which is no step itself. */
export const IsCopy = createContext(false);

export interface IntroProps
  extends Pick<ViewProps, 'style'>,
    Omit<IntroStepRecord, 'html' | 'refTarget' | 'isOnDark'> {
  /** One or several, as a list or separated by commas. */
  group: string | string[];
  step: number;
  /** Which of the controls of that step it is. */
  multi_step?: number;
  redirection?: IntroStepRecord['direction'];
  wapperInnerElement?: ReactNode;
  /** How large it is drawn. */
  measureCallback?: (layout: LayoutRectangle) => unknown;
  children?: ReactNode;
}

/** Draws its children, which a tour of that group lights as that step. */
export function Intro({
  group,
  step,
  multi_step,
  style,
  children,
  measureCallback,
  redirection,
  wapperInnerElement,
  ...given
}: IntroProps) {
  const isCopy = use(IsCopy);
  const isOnDark = useOnDark();
  const view = useRef<View>(null);
  const record = useRef<IntroStepRecord>({}).current;
  useEffect(() => {
    Object.assign(record, {
      ...given,
      direction: given.direction ?? redirection,
      wrapperInnerElement: given.wrapperInnerElement ?? wapperInnerElement,
      html: children,
      refTarget: view.current,
      isOnDark,
    });
  });

  const groups = String(group);
  useEffect(() => {
    if (isCopy) return;
    const unregister = register(groups.split(','), step, record, multi_step);
    return () => {
      record.refTarget = null;
      unregister();
    };
  }, [isCopy, groups, step, record, multi_step]);
  return (
    <View
      ref={view}
      collapsable={false}
      style={style}
      onLayout={measureCallback && (({ nativeEvent }) => measureCallback(nativeEvent.layout))}
    >
      {children}
    </View>
  );
}
