import { elementFactory } from './element';
import type { Choice, DialogContent } from './simulate';

const styles = {
  shade:
    'position:fixed;inset:0;z-index:2147483647;background:rgba(0,0,0,.5);display:flex;align-items:flex-end;justify-content:center;font-family:sans-serif',
  card: 'box-sizing:border-box;width:100%;max-width:480px;max-height:80vh;overflow:auto;padding:20px 16px;border-radius:12px 12px 0 0;background:#fff;color:#333;font-size:15px;line-height:22px',
  hint: 'font-size:12px;color:#999',
  title: 'margin:4px 0 12px;font-size:18px;font-weight:bold',
  line: 'margin:4px 0;overflow-wrap:anywhere',
  button:
    'display:block;width:100%;height:46px;margin-top:10px;border:1px solid #ddd;border-radius:8px;background:#f7f7f7;color:#333;font-size:16px;cursor:pointer',
} as const;

const createElement = elementFactory(styles);

/**
 * Shows a sheet above everything and resolves to the chosen value. Uses plain DOM, because this package can't
 * import the app's components.
 */
export function showSheet<T>(
  { title, lines = [] }: DialogContent,
  choices: Choice<T>[],
  dismissValue: T,
): Promise<T> {
  return new Promise((resolve) => {
    const shade = createElement('div', 'shade');
    const card = createElement('div', 'card');
    card.setAttribute('role', 'dialog');
    card.setAttribute('aria-label', title);
    card.append(createElement('div', 'hint', '浏览器模拟'), createElement('div', 'title', title));
    card.append(...lines.map((line) => createElement('div', 'line', line)));

    const finish = (value: T) => {
      window.removeEventListener('keydown', close, true);
      shade.remove();
      resolve(value);
    };
    // Capture Escape before the app does: it would otherwise close the screen beneath, too.
    const close = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      event.stopImmediatePropagation();
      event.preventDefault();
      finish(dismissValue);
    };
    for (const { text, value } of choices) {
      const button = createElement('button', 'button', text);
      button.onclick = () => finish(value);
      card.append(button);
    }
    window.addEventListener('keydown', close, true);
    shade.append(card);
    document.body.append(shade);
  });
}
