interface PullHandlers {
  /** Called with the progress of the pull. Once it reaches 1, letting go reloads the list. */
  onPull: (progress: number) => void;
  onRelease: () => void;
}

type Gesture = MouseEvent | TouchEvent;

/** A movement of up to this many pixels is still treated as a tap. */
const tapTolerance = 8;
const fullPull = 140;

const pointOf = (event: Gesture) => ('touches' in event ? event.touches[0] : event);
const isTyping = (target: EventTarget | null) => (target as Element | null)?.closest?.('input, textarea');

/** Keeps the click that ends a drag from pressing what is under the pointer. */
function swallowClick() {
  const stop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', stop, true);
  setTimeout(() => window.removeEventListener('click', stop, true));
}

/**
 * Detects pull-to-refresh: reports how far a finger or mouse pulls `box` down while it is scrolled to its
 * top. Returns a function that removes the listeners.
 */
export function watchPull(box: HTMLElement, { onPull, onRelease }: PullHandlers): () => void {
  let from: { x: number; y: number } | undefined;
  let progress = 0;

  const pull = (value: number) => {
    progress = value;
    onPull(value);
  };
  const start = (event: Gesture) => {
    const { clientX: x, clientY: y } = pointOf(event);
    from = box.scrollTop <= 0 && !isTyping(event.target) ? { x, y } : undefined;
  };
  const move = (event: Gesture) => {
    if (!from) return;
    const { clientX, clientY } = pointOf(event);
    const down = clientY - from.y;
    if (
      !progress &&
      (box.scrollTop > 0 || down < -tapTolerance || Math.abs(clientX - from.x) > Math.max(tapTolerance, down))
    ) {
      from = undefined;
      return;
    }
    if (down <= tapTolerance && !progress) return;
    // Prevents scrolling and text selection.
    event.preventDefault();
    window.getSelection()?.removeAllRanges();
    pull(Math.min(1.2, Math.max(0.01, (down - tapTolerance) / fullPull)));
  };
  const end = (event: Gesture) => {
    from = undefined;
    if (!progress) return;
    if (event.type === 'mouseup') swallowClick();
    if (progress >= 1 && event.type !== 'touchcancel') onRelease();
    pull(0);
  };

  const handlers: [EventTarget, string, (event: any) => void][] = [
    [box, 'touchstart', start],
    [box, 'touchmove', move],
    [box, 'touchend', end],
    [box, 'touchcancel', end],
    [box, 'mousedown', start],
    [window, 'mousemove', move],
    [window, 'mouseup', end],
  ];
  for (const [target, name, run] of handlers) target.addEventListener(name, run, { passive: false });
  return () => {
    for (const [target, name, run] of handlers) target.removeEventListener(name, run);
  };
}
