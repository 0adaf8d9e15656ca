import { useOnDark } from 'kovan-component/palette';
import { createContext, type ReactNode, use, useEffect, useRef } from 'react';
import { type LayoutRectangle, View, type ViewProps } from 'react-native';
import { type IntroStepRecord, register } from './registry';

/** True inside the highlighted copy of a control. Only the original registers as a step of the tour. */
export const IsHighlightCopy = createContext(false);

export interface IntroProps
  extends Pick<ViewProps, 'style'>,
    Omit<IntroStepRecord, 'html' | 'refTarget' | 'isOnDark'> {
  /** The tours that the control belongs to: one or more group names, as an array or separated by commas. */
  group: string | string[];
  step: number;
  /** Index of this control, if the step highlights several. */
  multi_step?: number;
  redirection?: IntroStepRecord['direction'];
  wapperInnerElement?: ReactNode;
  measureCallback?: (layout: LayoutRectangle) => unknown;
  children?: ReactNode;
}

/** Registers its children as a step of a tour, which highlights them. */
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
  const isCopy = use(IsHighlightCopy);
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
