interface Pull {
  /** How far the content was pulled, 0 to 1; from 1 on letting go reloads. */
  onPull: (part: number) => void;
  onRelease: () => void;
}

type Gesture = MouseEvent | TouchEvent;

/** Moves up to this many pixels are taps. */
const slack = 8;
const fullPull = 140;

const pointOf = (event: Gesture) => ('touches' in event ? event.touches[0] : event);
const isTyping = (target: EventTarget | null) => (target as Element | null)?.closest?.('input, textarea');

/** The tap that ends a drag must not press what lies under the pointer. */
function swallowClick() {
  const stop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', stop, true);
  setTimeout(() => window.removeEventListener('click', stop, true));
}

/** Tells how far finger or mouse pull a browser's scroll box down from its top. */
export function watchPull(box: HTMLElement, { onPull, onRelease }: Pull): () => void {
  let from: { x: number; y: number } | undefined;
  let part = 0;

  const pull = (value: number) => {
    part = value;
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
    if (!part && (box.scrollTop > 0 || down < -slack || Math.abs(clientX - from.x) > Math.max(slack, down))) {
      from = undefined;
      return;
    }
    if (down <= slack && !part) return;
    // Neither scroll nor mark texts.
    event.preventDefault();
    window.getSelection()?.removeAllRanges();
    pull(Math.min(1.2, Math.max(0.01, (down - slack) / fullPull)));
  };
  const end = (event: Gesture) => {
    from = undefined;
    if (!part) return;
    if (event.type === 'mouseup') swallowClick();
    if (part >= 1 && event.type !== 'touchcancel') onRelease();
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
