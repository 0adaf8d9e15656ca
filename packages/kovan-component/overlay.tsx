import { onBackKey } from 'kovan-platform/backKey';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { frontScreen } from 'kovan-state/navigator';
import { action, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Contained } from './Contained';
import { covered } from './focus';
import { doubleTap, glide } from './motion';
import { SecondTap } from './SecondTap';

interface LayerOptions {
  /** A layer opens over all others. One that has a rank stays under those of a higher rank. */
  rank?: number;
  /** Answers whether the press was dealt with; without it the layer beneath is asked. */
  onBack?: () => boolean;
  /** Cancels it when something leads to another screen; without it `onBack` does. */
  onLeave?: () => unknown;
  /** Readers and keys don't reach what lies beneath it. */
  isModal?: boolean;
}

let count = 0;

class Layer {
  readonly key = ++count;
  readonly content = observable.box<ReactNode>(null, { deep: false });
  rank = 0;
  /** A layer may become one only when it has something to show. */
  @observable accessor isModal = false;
  /** The screen that was in front when it opened. */
  screen?: string;
  onBack?: () => boolean;
  onLeave?: () => unknown;

  readonly draw = action((content: ReactNode, options: LayerOptions) => {
    const { rank = 0, onBack, onLeave = onBack, isModal = false } = options;
    this.isModal = isModal;
    this.rank = rank;
    this.onBack = onBack;
    this.onLeave = onLeave;
    this.content.set(content);
  });
}

/** What lies above the screens, the topmost last. */
const layers = observable.array<Layer>([], { deep: false });

const open = action((layer: Layer) => {
  dismissKeyboard();
  layer.screen = frontScreen()?.key;
  const above = layer.rank ? layers.findIndex(({ rank }) => rank > layer.rank) : -1;
  layers.splice(above < 0 ? layers.length : above, 0, layer);
  return action(() => void layers.remove(layer));
});

interface Dimming {
  backgroundColor?: string;
  /** Of its fading. */
  duration?: number;
}

/** Set for a moment when a popup has gone or another screen has come: the second of two fast taps must not press what lay beneath it. */
const shield = observable.box<(Dimming & { key: number }) | undefined>(undefined, { deep: false });
let lowering: ReturnType<typeof setTimeout> | undefined;

export const raiseShield = action(({ time = doubleTap, ...dimming }: Dimming & { time?: number } = {}) => {
  shield.set({ ...dimming, key: ++count });
  clearTimeout(lowering);
  lowering = setTimeout(
    action(() => shield.set(undefined)),
    time,
  );
});

/** A dialog is open. */
export const hasModal = () => layers.some(({ isModal }) => isModal);

const pressBack = () => [...layers].reverse().some((layer) => layer.onBack?.());

/** Cancels every sheet and dialog but those of one screen. What insists on its answer wherever the user is stays. */
export function cancelOverlays(front?: string) {
  for (const layer of [...layers].reverse()) if (!front || layer.screen !== front) layer.onLeave?.();
}

/** Draws its children above every screen for as long as it is mounted. */
export function Overlay({ children, ...options }: LayerOptions & { children: ReactNode }) {
  const [layer] = useState(() => new Layer());
  useLayoutEffect(() => layer.draw(children, options));
  useLayoutEffect(() => open(layer), [layer]);
  return null;
}

/** Shows an element above every screen until it is destroyed. */
export class RootOverlay {
  readonly #close: () => void;

  constructor(element: ReactNode, onMounted?: () => void, onLeave?: () => unknown) {
    const layer = new Layer();
    layer.draw(<Mounted run={onMounted}>{element}</Mounted>, { onLeave });
    this.#close = open(layer);
  }

  destroy() {
    this.#close();
  }
}

function Mounted({ run, children }: { run?: () => void; children: ReactNode }) {
  useEffect(() => void run?.(), [run]);
  return children;
}

const DrawnLayer = observer(({ layer, isCovered }: { layer: Layer; isCovered: boolean }) => (
  <View style={StyleSheet.absoluteFill} pointerEvents="box-none" {...covered(isCovered)}>
    <Contained>{layer.content.get()}</Contained>
  </View>
));

function Fading({ backgroundColor, duration = 0 }: Dimming) {
  const [opacity] = useState(() => new Animated.Value(1));
  useLayoutEffect(() => glide(opacity, 0, duration).start(), [opacity, duration]);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { opacity, backgroundColor }]} pointerEvents="none" />
  );
}

const filling = { flex: 1 };

/** The screens: under a dialog, keys and readers pass them by. */
export const Beneath = observer(({ children }: { children: ReactNode }) => (
  <View style={filling} {...covered(hasModal())}>
    {children}
  </View>
));

/** The one place where layers are drawn; it stands above the navigator. */
export const OverlayHost = observer(() => {
  const shown = [...layers];
  const top = shown.at(-1);
  const { key, ...dimming } = shield.get() ?? {};
  // Heard before a screen that began to listen after an earlier layer had opened.
  useEffect(() => (top ? onBackKey(pressBack) : undefined), [top]);
  return (
    <>
      {/* What is still open isn't dimmed by what has gone, but takes no second tap either. */}
      {key && <Fading key={`fading ${key}`} {...dimming} />}
      {shown.map((layer, at) => (
        <DrawnLayer
          key={layer.key}
          layer={layer}
          isCovered={shown.slice(at + 1).some(({ isModal }) => isModal)}
        />
      ))}
      {key && <SecondTap key={`tap ${key}`} />}
    </>
  );
});
