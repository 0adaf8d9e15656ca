import { doubleTapMs } from 'kovan-component/motion';
import { blockTaps } from 'kovan-component/overlay';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { actionBound, observable } from 'mobx';
import type { Room } from '../types';

export type Panel = 'emoji' | 'actions';

/** Maximum length of a message, counted in the same way as a text input's `maxLength`. */
export const maxMessageLength = 500;

/** State of one input toolbar: its text, the cursor and the open panel. */
export class Composer {
  @observable accessor text = '';
  @observable accessor panel: Panel | undefined;
  /** Whether the talk button is shown instead of the text input. */
  @observable accessor isVoiceMode = false;
  @observable accessor isFocused = false;
  /** Whether the input should take the focus as soon as it is rendered. */
  @observable accessor needsFocus = false;
  /** Position of the cursor, kept while the input isn't focused. */
  caret = 0;
  #sentAt = 0;

  /**
   * `saveDraft` is called whenever the text changes, so that the draft is still there when the user comes
   * back.
   */
  constructor(
    draft = '',
    private readonly saveDraft: (text: string) => unknown = () => {},
  ) {
    this.write(draft);
  }

  @actionBound write(text: string, caret = text.length) {
    this.text = text;
    this.caret = caret;
    this.saveDraft(text);
  }

  /**
   * Updates the text when the user types. Not every change event includes the cursor position, so it is
   * derived from the text after the cursor, which typing doesn't change.
   */
  type(text: string) {
    const { text: before, caret } = this;
    let suffixLength = 0;
    while (
      suffixLength < before.length - caret &&
      text.at(-1 - suffixLength) === before.at(-1 - suffixLength)
    )
      suffixLength++;
    this.write(text, text.length - suffixLength);
  }

  /** Inserts an emoji or a name at the cursor, unless the text would get too long. */
  insert(more: string) {
    const { text, caret } = this;
    if (text.length + more.length > maxMessageLength) return;
    this.write(text.slice(0, caret) + more + text.slice(caret), caret + more.length);
  }

  /**
   * Sends the text and clears it, so that a second tap sends nothing. If the room rejects the message, the
   * text stays.
   */
  send(room: Room) {
    const text = this.text.trim();
    if (!text || !room.send({ text })) return;
    this.write('');
    this.#sentAt = Date.now();
  }

  /**
   * Toggles the "+" panel, but not right after sending: the "+" then takes the place of the send button and
   * would catch the second tap of a double tap.
   */
  toggleActions = () => Date.now() - this.#sentAt > doubleTapMs && this.toggle('actions');

  @actionBound focusInput() {
    this.panel = undefined;
    this.isVoiceMode = false;
    this.needsFocus = true;
  }

  @actionBound toggle(panel: Panel) {
    // Block taps for a moment: the panel puts a tile or the 发送 button under the finger, where the second tap
    // of a double tap would press it.
    blockTaps();
    if (this.panel !== panel) {
      dismissKeyboard();
      this.panel = panel;
      if (panel === 'emoji') this.isVoiceMode = false;
    } else if (this.isVoiceMode) this.panel = undefined;
    else this.focusInput();
  }

  @actionBound talk() {
    this.panel = undefined;
    this.isVoiceMode = true;
  }
}
