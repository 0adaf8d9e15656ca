import { Box } from 'kovan-component/Box';
import { ErrorBoundary } from 'kovan-component/ErrorBoundary';
import { useKeyboardCover } from 'kovan-component/keyboardCover';
import { blockTaps } from 'kovan-component/overlay';
import { audio } from 'kovan-platform/audio';
import type { PlatformError } from 'kovan-platform/error';
import { lazy } from 'kovan-state/lazy';
import type { Navigator } from 'kovan-state/navigator';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { toastFail } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { loadEmoji } from 'kovan-util/emojiLazy';
import { observer } from 'mobx-react-lite';
import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { isPlayersApp } from '../side';
import type { Room } from '../types';
import { ActionPanel, type ToolbarAction } from './ActionPanel';
import { attachPhoto, attachPictures, attachVideo } from './attach';
import { Composer } from './Composer';
import { InputRow } from './InputRow';
import { TalkPanel } from './TalkPanel';
import { VoiceRecorder } from './VoiceRecorder';

const EmojiPanel = lazy(() => loadEmoji().then(() => import('./EmojiPanel')));

const styles = createStyle({
  // On a small screen, the panel shrinks instead of the input row.
  whole: { flexShrink: 1 },
  part: { flexShrink: 1, borderTopWidth: 2 },
  emoji: { height: 470 },
});

export interface InputToolbarHandle {
  /** Closes the emoji panel or the "+" panel, whichever is open. */
  dismiss(): void;
  /** Inserts text at the cursor and focuses the input. `mention` does the same with "@name ". */
  insert(text: string): void;
  mention(name: string): void;
}

interface InputToolbarProps {
  ref?: Ref<InputToolbarHandle>;
  room: Room;
  navigation: Navigator;
  /** Whether the toolbar is disabled: nothing can be sent or opened. */
  isMuted?: boolean;
  /** More tiles for the "+" panel. Ignored in the players' app, which uses this toolbar, too. */
  actions?: ToolbarAction[];
  /** Shown above the input row. */
  above?: ReactNode;
  /** Wraps the input row in another element. */
  wrapRow?: (row: ReactElement) => ReactElement;
  /** Called when the user types, with the new text and the previous one. */
  onTyped?: (text: string, before: string) => void;
  /**
   * Called with true when the user starts typing, recording or using a panel, and with false when they stop.
   */
  onBusy?: (isBusy: boolean) => void;
}

/** A chat's input for text, voice messages, emoji and attachments. Pass it to `SafeView` as `bottomBar`. */
export const InputToolbar = observer((props: InputToolbarProps) => {
  const { ref, room, navigation, isMuted, actions = [], above, wrapRow, onTyped, onBusy } = props;
  const latestRoom = useRef(room);
  latestRoom.current = room;
  const [composer] = useState(
    () =>
      new Composer(room.draft, (text) => {
        latestRoom.current.draft = text;
      }),
  );
  const [recorder] = useState(() => new VoiceRecorder((voice) => latestRoom.current.send({ voice })));
  const toolbar = useRef<View>(null);
  const { coveredHeight } = useKeyboardCover(() => toolbar.current);
  const { panel, isFocused } = composer;
  const isBusy = isFocused || Boolean(panel) || recorder.isHeld;

  const insert = (text: string) => {
    if (isMuted) return;
    composer.insert(text);
    composer.focusInput();
  };
  useImperativeHandle(ref, () => ({
    dismiss() {
      if (!composer.panel) return;
      composer.panel = undefined;
      // Block taps for a moment: closing the panel moves the messages, and this tap would hit whatever is
      // then under the finger.
      blockTaps();
    },
    insert,
    mention: (name) => insert(`@${name} `),
  }));
  useEffect(() => {
    if (isMuted) composer.panel = undefined;
  }, [composer, isMuted]);
  useEffect(() => onBusy?.(isBusy), [isBusy, onBusy]);
  // Read the draft again: it may have been changed or sent on another screen that showed the same room.
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        const { draft = '' } = latestRoom.current;
        if (draft !== composer.text) composer.write(draft);
      }),
    [navigation, composer],
  );
  // Closes the panel when another page opens. Otherwise the first tap after coming back would only close it.
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        composer.panel = undefined;
      }),
    [navigation, composer],
  );

  const send = () => composer.send(room);
  const startVoiceMode = async () => {
    if (!(await permissionHelper.microphone.request())) return;
    await audio.prepare().then(composer.talk, ({ message }: PlatformError) => toastFail(message));
  };

  const video: ToolbarAction = {
    label: '短视频',
    icon: 'video',
    onPress: () => attachVideo(room, navigation),
  };
  const row = (
    <InputRow
      composer={composer}
      recorder={recorder}
      isMuted={isMuted}
      onTyped={onTyped}
      onSend={send}
      onTalk={startVoiceMode}
    />
  );
  return (
    <View
      ref={toolbar}
      collapsable={false}
      style={[styles.whole, { paddingBottom: panel ? 0 : coveredHeight }]}
    >
      <TalkPanel recorder={recorder} />
      <Box color="white" bcolor="underline" style={styles.part}>
        {above}
        {wrapRow?.(row) ?? row}
        {panel && (
          <Box bcolor="underline" style={[styles.part, panel === 'emoji' && styles.emoji]}>
            {panel === 'emoji' ? (
              <ErrorBoundary>
                <EmojiPanel composer={composer} onSend={send} />
              </ErrorBoundary>
            ) : (
              <ActionPanel
                actions={[
                  { label: '拍照', icon: 'camera', onPress: () => attachPhoto(room) },
                  { label: '相册', icon: 'image', onPress: () => attachPictures(room) },
                  ...(isPlayersApp() ? [] : [video, ...actions]),
                ]}
              />
            )}
          </Box>
        )}
      </Box>
    </View>
  );
});
