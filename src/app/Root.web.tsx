import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { autorun } from 'mobx';
import { useEffect } from 'react';
import { useWindowDimensions, View, type ViewProps } from 'react-native';
import { hasUnsavedChanges } from '@/stores/unsavedChecks';

/**
 * Outline of the element that has the keyboard focus. Drawn inside the element's edge, where no parent clips
 * it. Inputs have no outline: their cursor and underline show the focus.
 */
const focusOutlineCss = `:focus-visible { outline: 2px solid ${colors.blue}; outline-offset: -2px }`;

/**
 * Makes the browser ask for confirmation before unsaved edits are lost by reloading the page or closing the
 * tab. The browser chooses the wording. Older browsers ignore `preventDefault` here, so return a value.
 */
const handleBeforeUnload = () => hasUnsavedChanges() || undefined;

/**
 * Shows the current venue's name on the browser tab. A manager may have a tab for each venue, and most screens
 * don't name theirs.
 */
const nameTab = () =>
  autorun(() => {
    const venueName = rootStore.boot.stage && rootStore.stadium.info.name;
    document.title = venueName ? `${venueName} - 场馆管家` : '场馆管家';
  });

/**
 * Wraps the whole app in a browser. Browsers handle gestures themselves, so this leaves out the phone's
 * gesture library, which would double the size of the first bundle.
 */
export function Root({ style, children }: ViewProps) {
  // A phone's browser draws its keyboard over the page. `maxHeight` keeps the app, with its bottom bars,
  // above the keyboard.
  const { height } = useWindowDimensions();
  useEffect(() => {
    window.onbeforeunload = handleBeforeUnload;
    return nameTab();
  }, []);
  return (
    <View role="main" style={[style, { maxHeight: height }]}>
      <style>{focusOutlineCss}</style>
      {children}
    </View>
  );
}
