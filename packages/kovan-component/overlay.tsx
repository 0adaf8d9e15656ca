import { onBackKey } from 'kovan-platform/backKey';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { topRootRoute } from 'kovan-state/navigator';
import { action, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { DoubleTapGuard } from './DoubleTapGuard';
import { ErrorBoundary } from './ErrorBoundary';
import { inertIf } from './focus';
import { animateTo, doubleTapMs } from './motion';

interface LayerOptions {
  /** Layers with a higher rank stay above this one. Without a rank, the layer opens above all others. */
  rank?: number;
  /**
   * Called when the back key is pressed. Returns whether it has handled the key; if not, or without `onBack`,
   * the layer below gets the key.
   */
  onBack?: () => boolean;
  /** Cancels the layer when the app moves to another screen. Defaults to `onBack`. */
  onLeave?: () => unknown;
  /** Hides everything below from screen readers and the keyboard. */
  isModal?: boolean;
}

let count = 0;

class Layer {
  readonly key = ++count;
  readonly content = observable.box<ReactNode>(null, { deep: false });
  rank = 0;
  /** Observable, because a layer may become modal only once it has something to show. */
  @observable accessor isModal = false;
  /** Key of the screen that was in front when the layer opened. */
  screen?: string;
  onBack?: () => boolean;
  onLeave?: () => unknown;

  readonly update = action((content: ReactNode, options: LayerOptions) => {
    const { rank = 0, onBack, onLeave = onBack, isModal = false } = options;
    this.isModal = isModal;
    this.rank = rank;
    this.onBack = onBack;
    this.onLeave = onLeave;
    this.content.set(content);
  });
}

/** The layers above the screens, topmost last. */
const layers = observable.array<Layer>([], { deep: false });

const open = action((layer: Layer) => {
  dismissKeyboard();
  layer.screen = topRootRoute()?.key;
  const above = layer.rank ? layers.findIndex(({ rank }) => rank > layer.rank) : -1;
  layers.splice(above < 0 ? layers.length : above, 0, layer);
  return action(() => void layers.remove(layer));
});

interface FadeOptions {
  backgroundColor?: string;
  /** Duration of the fade-out, in milliseconds. */
  duration?: number;
}

/**
 * Set for a moment after a popup closes or another screen opens, to block taps: the second tap of a double
 * tap must not press what has appeared under the finger.
 */
const tapBlock = observable.box<(FadeOptions & { key: number }) | undefined>(undefined, { deep: false });
let unblockTimer: ReturnType<typeof setTimeout> | undefined;

export const blockTaps = action(({ time = doubleTapMs, ...fade }: FadeOptions & { time?: number } = {}) => {
  tapBlock.set({ ...fade, key: ++count });
  clearTimeout(unblockTimer);
  unblockTimer = setTimeout(
    action(() => tapBlock.set(undefined)),
    time,
  );
});

/** Whether a dialog is open. */
export const hasModal = () => layers.some(({ isModal }) => isModal);

const handleBackKey = () => [...layers].reverse().some((layer) => layer.onBack?.());

/**
 * Cancels all sheets and dialogs, except those opened on the screen with the key `front`. A dialog that the
 * user has to answer first stays open too: its `onLeave` does nothing.
 */
export function cancelOverlays(front?: string) {
  for (const layer of [...layers].reverse()) if (!front || layer.screen !== front) layer.onLeave?.();
}

/** Draws its children above every screen for as long as it is mounted. */
export function Overlay({ children, ...options }: LayerOptions & { children: ReactNode }) {
  const [layer] = useState(() => new Layer());
  useLayoutEffect(() => layer.update(children, options));
  useLayoutEffect(() => open(layer), [layer]);
  return null;
}

/** Shows an element above all screens until `destroy` is called. */
export class RootOverlay {
  readonly #close: () => void;

  constructor(element: ReactNode, onMounted?: () => void, onLeave?: () => unknown) {
    const layer = new Layer();
    layer.update(<OnMount run={onMounted}>{element}</OnMount>, { onLeave });
    this.#close = open(layer);
  }

  destroy() {
    this.#close();
  }
}

function OnMount({ run, children }: { run?: () => void; children: ReactNode }) {
  useEffect(() => void run?.(), [run]);
  return children;
}

const DrawnLayer = observer(({ layer, isCovered }: { layer: Layer; isCovered: boolean }) => (
  <View
    style={StyleSheet.absoluteFill}
    pointerEvents="box-none"
    // VoiceOver's gesture for closing something. iPhones have no back key, and some popups no close button.
    onAccessibilityEscape={handleBackKey}
    {...inertIf(isCovered)}
  >
    <ErrorBoundary>{layer.content.get()}</ErrorBoundary>
  </View>
));

function Fading({ backgroundColor, duration = 0 }: FadeOptions) {
  const [opacity] = useState(() => new Animated.Value(1));
  useLayoutEffect(() => animateTo(opacity, 0, duration).start(), [opacity, duration]);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { opacity, backgroundColor }]} pointerEvents="none" />
  );
}

const filling = { flex: 1 };

/** Wraps the screens. Hides them from the keyboard and screen readers while a dialog is open. */
export const ScreenLayer = observer(({ children }: { children: ReactNode }) => (
  <View style={filling} {...inertIf(hasModal())}>
    {children}
  </View>
));

/** Renders all layers. Mounted once, above the navigator. */
export const OverlayHost = observer(() => {
  const shown = [...layers];
  const top = shown.at(-1);
  const { key, ...fade } = tapBlock.get() ?? {};
  // Register again whenever the top layer changes, so that the layers get the back key before a screen that
  // has registered in the meantime.
  useEffect(() => (top ? onBackKey(handleBackKey) : undefined), [top]);
  return (
    <>
      {/* The fading backdrop of a closed popup is drawn below the layers that are still open;
          `DoubleTapGuard` covers those too. */}
      {key && <Fading key={`fading ${key}`} {...fade} />}
      {shown.map((layer, at) => (
        <DrawnLayer
          key={layer.key}
          layer={layer}
          isCovered={shown.slice(at + 1).some(({ isModal }) => isModal)}
        />
      ))}
      {key && <DoubleTapGuard key={`tap ${key}`} />}
    </>
  );
});
