import { Box } from 'kovan-component/Box';
import { Contained } from 'kovan-component/Contained';
import { useKeyboardCover } from 'kovan-component/keyboardCover';
import { raiseShield } from 'kovan-component/overlay';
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
import { Talk } from './Talk';
import { TalkPanel } from './TalkPanel';

const EmojiPanel = lazy(() => loadEmoji().then(() => import('./EmojiPanel')));

const styles = createStyle({
  // On a low screen the panel gives way, not the row.
  whole: { flexShrink: 1 },
  part: { flexShrink: 1, borderTopWidth: 2 },
  emoji: { height: 470 },
});

export interface InputToolbarHandle {
  /** Closes the panels. */
  dismiss(): void;
  /** Both add to what was typed, where the cursor stands, and let one go on typing. */
  insert(text: string): void;
  mention(name: string): void;
}

interface InputToolbarProps {
  ref?: Ref<InputToolbarHandle>;
  room: Room;
  navigation: Navigator;
  /** Nothing can be sent or opened. */
  isMuted?: boolean;
  /** The venue's further tiles of the "+" panel. */
  actions?: ToolbarAction[];
  /** Over the input row. */
  above?: ReactNode;
  /** Draws the input row within something else. */
  wrapRow?: (row: ReactElement) => ReactElement;
  /** Hears what was typed, and what stood there before. */
  onTyped?: (text: string, before: string) => void;
  /** Hears when one begins to write, to speak or to choose here, and when that ends. */
  onBusy?: (isBusy: boolean) => void;
}

/** Where one writes, speaks and sends. It stands at the foot of a screen, as its `bottomBar`. */
export const InputToolbar = observer((props: InputToolbarProps) => {
  const { ref, room, navigation, isMuted, actions = [], above, wrapRow, onTyped, onBusy } = props;
  const latest = useRef(room);
  latest.current = room;
  const [composer] = useState(
    () =>
      new Composer(room.draft, (text) => {
        latest.current.draft = text;
      }),
  );
  const [talk] = useState(() => new Talk((voice) => latest.current.send({ voice })));
  const place = useRef<View>(null);
  const { covers } = useKeyboardCover(() => place.current);
  const { panel, isFocused } = composer;
  const isBusy = isFocused || Boolean(panel) || talk.isHeld;

  const insert = (text: string) => {
    if (isMuted) return;
    composer.insert(text);
    composer.callInput();
  };
  useImperativeHandle(ref, () => ({
    dismiss() {
      if (!composer.panel) return;
      composer.panel = undefined;
      // The messages move, and the finger would press what has come under it.
      raiseShield();
    },
    insert,
    mention: (name) => insert(`@${name} `),
  }));
  useEffect(() => {
    if (isMuted) composer.panel = undefined;
  }, [composer, isMuted]);
  useEffect(() => onBusy?.(isBusy), [isBusy, onBusy]);
  // The same room may have been open above, and what stood here was sent there.
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        const { draft = '' } = latest.current;
        if (draft !== composer.text) composer.write(draft);
      }),
    [navigation, composer],
  );
  // Whoever comes back from a page that a tile has opened would only close the panel with his next tap.
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        composer.panel = undefined;
      }),
    [navigation, composer],
  );

  const send = () => composer.send(room);
  const startTalk = async () => {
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
      talk={talk}
      isMuted={isMuted}
      onTyped={onTyped}
      onSend={send}
      onTalk={startTalk}
    />
  );
  return (
    <View ref={place} collapsable={false} style={[styles.whole, { paddingBottom: panel ? 0 : covers }]}>
      <TalkPanel talk={talk} />
      <Box color="white" bcolor="underline" style={styles.part}>
        {above}
        {wrapRow?.(row) ?? row}
        {panel && (
          <Box bcolor="underline" style={[styles.part, panel === 'emoji' && styles.emoji]}>
            {panel === 'emoji' ? (
              <Contained>
                <EmojiPanel composer={composer} onSend={send} />
              </Contained>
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
