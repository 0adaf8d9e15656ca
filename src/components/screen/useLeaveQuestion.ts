import { useRoute } from '@react-navigation/native';
import type { AskOptions } from 'kovan-state/AlertBase';
import { alert, confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { isBackBlocked, isUploading } from 'kovan-state/toast';
import { useEffect, useRef } from 'react';
import { isInStack, useLeave } from './useLeave';
import { useUnsavedInput } from './useUnsavedInput';

export interface NavigationAction {
  type: string;
  source?: string;
  payload?: { key?: string };
}

export interface LeaveEvent {
  data: { action: NavigationAction };
  preventDefault(): void;
}

/**
 * Whether a navigation action goes back:
 * - `GO_BACK`: the header's arrow, the back key or the browser's back button
 * - `POP` with a `source`: a swipe
 * - `RESET` with a `key`: a jump to an earlier entry of the browser's history
 *
 * The `nav` store sends none of these.
 */
export const isBackAction = ({ type, source, payload }: NavigationAction) =>
  type === 'GO_BACK' || (type === 'POP' && Boolean(source)) || (type === 'RESET' && Boolean(payload?.key));

export interface LeaveQuestion extends Omit<AskOptions, 'callback'> {
  /** Called if the user confirms. The screen closes without waiting for it. */
  onYes?: () => unknown;
  /** Whether the screen has no input. Switching to another venue may then close it without asking. */
  isReadOnly?: boolean;
}

export const unsavedQuestion: LeaveQuestion = {
  title: '确定退出？',
  contentText: '退出后，您所编辑的资料将不会保存',
  contentColor: 'text2',
  danger: true,
};

/**
 * Asks for confirmation when the user goes back while `isChanged()` is true. Doesn't stop navigation through
 * the `nav` store, such as a sign-out, a reset or `nav.goBack()`. Switching to another venue asks its own
 * question.
 *
 * Returns a function that closes this screen without asking, like the one from `useLeave`.
 */
export function useLeaveQuestion(
  navigation: Navigator,
  isChanged: () => boolean,
  question = unsavedQuestion,
) {
  const { key } = useRoute();
  const close = useLeave(navigation);
  const latest = useRef({ isChanged, question });
  const state = useRef({ isAsking: false, mayLeave: false }).current;
  useUnsavedInput(() => !question.isReadOnly && isChanged());
  useEffect(() => {
    latest.current = { isChanged, question };
  });

  useEffect(() => {
    async function ask(action: NavigationAction) {
      const { onYes, isReadOnly: _, ...dialogOptions } = latest.current.question;
      state.isAsking = true;
      const yes = await confirm(dialogOptions as AskOptions);
      state.isAsking = false;
      if (!yes || !isInStack(navigation, key)) return;
      if (isUploading()) rootStore.file.discardUpload();
      onYes?.();
      state.mayLeave = true;
      navigation.dispatch(action);
    }

    const stop = navigation.addListener('beforeRemove', (event: LeaveEvent) => {
      const { action } = event.data;
      // A picture that is still uploading is an unsaved change, too.
      if (state.mayLeave || !isBackAction(action) || !(isUploading() || latest.current.isChanged())) return;
      event.preventDefault();
      // Don't ask while the changes are being saved: the screen stays open until the outcome is known.
      if (!state.isAsking && !isBackBlocked()) ask(action);
    });
    return () => {
      stop();
      // If the question is still open, close it: a save that finished in the meantime has closed the screen.
      if (state.isAsking) alert().hide();
    };
  }, [navigation, key, state]);

  return function leave() {
    state.mayLeave = true;
    close();
  };
}
