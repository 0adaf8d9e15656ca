import { doubleTap } from 'kovan-component/motion';
import { raiseShield } from 'kovan-component/overlay';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import { actionBound, observable } from 'mobx';
import type { Room } from '../types';

export type Panel = 'emoji' | 'actions';

/** Letters, as the input counts them. */
export const mostLetters = 500;

/** What is being written in one toolbar, and which of its parts is open. */
export class Composer {
  @observable accessor text = '';
  @observable accessor panel: Panel | undefined;
  /** The talk button stands in the place of the text. */
  @observable accessor isVoice = false;
  @observable accessor isFocused = false;
  /** The input shall take the focus as soon as it is drawn. */
  @observable accessor isCalled = false;
  /** Where the cursor stands, also while the input has no focus. */
  caret = 0;
  #sentAt = 0;

  /** `keep` hears every text: who has to look something up meanwhile finds it again. */
  constructor(
    draft = '',
    private readonly keep: (text: string) => unknown = () => {},
  ) {
    this.write(draft);
  }

  @actionBound write(text: string, caret = text.length) {
    this.text = text;
    this.caret = caret;
    this.keep(text);
  }

  /** Not every change tells where it has left the cursor: what stood behind it still does. */
  type(text: string) {
    const { text: before, caret } = this;
    let behind = 0;
    while (behind < before.length - caret && text.at(-1 - behind) === before.at(-1 - behind)) behind++;
    this.write(text, text.length - behind);
  }

  /** An emoji or a name, where the cursor stands. */
  insert(more: string) {
    const { text, caret } = this;
    if (text.length + more.length > mostLetters) return;
    this.write(text.slice(0, caret) + more + text.slice(caret), caret + more.length);
  }

  /** What the room refuses stays, and a second tap finds nothing more to send. */
  send(room: Room) {
    const text = this.text.trim();
    if (!text || !room.send({ text })) return;
    this.write('');
    this.#sentAt = Date.now();
  }

  /** The "+" takes the place of the send button, and the second of two fast taps with it. */
  toggleActions = () => Date.now() - this.#sentAt > doubleTap && this.toggle('actions');

  @actionBound callInput() {
    this.panel = undefined;
    this.isVoice = false;
    this.isCalled = true;
  }

  @actionBound toggle(panel: Panel) {
    // A tile or 发送 comes under the finger.
    raiseShield();
    if (this.panel !== panel) {
      dismissKeyboard();
      this.panel = panel;
      if (panel === 'emoji') this.isVoice = false;
    } else if (this.isVoice) this.panel = undefined;
    else this.callInput();
  }

  @actionBound talk() {
    this.panel = undefined;
    this.isVoice = true;
  }
}
