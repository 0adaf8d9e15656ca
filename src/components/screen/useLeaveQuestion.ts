import { useRoute } from '@react-navigation/native';
import type { AskOptions } from 'kovan-state/AlertBase';
import { alert, confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { holdsBack, isUploading } from 'kovan-state/toast';
import { useEffect, useRef } from 'react';
import { isInStack, useLeave } from './useLeave';
import { useOpenEdits } from './useOpenEdits';

export interface Action {
  type: string;
  source?: string;
  payload?: { key?: string };
}

export interface LeaveEvent {
  data: { action: Action };
  preventDefault(): void;
}

/**
 * The arrow, the back key and the browser's back send `GO_BACK`, a swipe a `POP` that names its screen, a jump in
 * the browser's history a `RESET` to a former state. The `nav` store sends none of these.
 */
export const isWayBack = ({ type, source, payload }: Action) =>
  type === 'GO_BACK' || (type === 'POP' && Boolean(source)) || (type === 'RESET' && Boolean(payload?.key));

export interface LeaveQuestion extends Omit<AskOptions, 'callback'> {
  /** Runs on yes; the screen closes without waiting for it. */
  onYes?: () => unknown;
  /** Nothing was typed: the screen may close for another venue without asking. */
  isReading?: boolean;
}

export const unsaved: LeaveQuestion = {
  title: '确定退出？',
  contentText: '退出后，您所编辑的资料将不会保存',
  contentColor: 'text2',
  danger: true,
};

/**
 * Asks before the user goes back while `isChanged()`. Whatever the app does through the `nav` store passes: a
 * sign-out, a reset, `nav.goBack()`. The way to another venue has a question of its own.
 *
 * Answers `leave`, as `useLeave` does: it closes this screen without the question.
 */
export function useLeaveQuestion(navigation: Navigator, isChanged: () => boolean, question = unsaved) {
  const { key } = useRoute();
  const close = useLeave(navigation);
  const latest = useRef({ isChanged, question });
  const state = useRef({ isAsking: false, mayLeave: false }).current;
  useOpenEdits(() => !question.isReading && isChanged());
  useEffect(() => {
    latest.current = { isChanged, question };
  });

  useEffect(() => {
    async function ask(action: Action) {
      const { onYes, isReading: _, ...texts } = latest.current.question;
      state.isAsking = true;
      const yes = await confirm(texts as AskOptions);
      state.isAsking = false;
      if (!yes || !isInStack(navigation, key)) return;
      if (isUploading()) rootStore.file.drop();
      onYes?.();
      state.mayLeave = true;
      navigation.dispatch(action);
    }

    const stop = navigation.addListener('beforeRemove', (event: LeaveEvent) => {
      const { action } = event.data;
      // A picture that is still going up is an edit, too.
      if (state.mayLeave || !isWayBack(action) || !(isUploading() || latest.current.isChanged())) return;
      event.preventDefault();
      // While it is being saved nothing is to be asked: the screen waits for the outcome, with its edits.
      if (!state.isAsking && !holdsBack()) ask(action);
    });
    return () => {
      stop();
      // A save that went on behind the question has closed the screen.
      if (state.isAsking) alert().hide();
    };
  }, [navigation, key, state]);

  return function leave() {
    state.mayLeave = true;
    close();
  };
}
