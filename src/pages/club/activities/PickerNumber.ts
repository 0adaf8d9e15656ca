import { PickerBase } from 'kovan-state/picker/PickerBase';

type Chosen = number | string;

/** The whole numbers from one to another, as texts; where there is none, the chosen one. */
function numbersBetween(first: number, last: number, chosen: Chosen): string[] {
  const count = Math.floor(last) - first + 1;
  return count > 0 ? Array.from({ length: count }, (_, at) => String(first + at)) : [String(chosen)];
}

/** One wheel of whole numbers, which opens on the chosen one. Answers a text; cancelling rejects. */
export class PickerNumber extends PickerBase {
  /** Where the last wheel of `pickerWithFrom` began. Kept for callers. */
  from = 0;

  #pick(first: number, last: number, chosen: Chosen, text: string): Promise<string> {
    const texts = numbersBetween(first, last, chosen);
    this.list = texts;
    this.value = Math.max(0, texts.indexOf(String(chosen)));
    return super.pickerWith({ text });
  }

  override callback(at: number): string {
    return String(this.list[at]);
  }

  /** From 1 on. Kept for callers. */
  override pickerWith(chosen: Chosen = 0, count = 100, text = '') {
    return this.#pick(1, count, chosen, text);
  }

  pickerWithFrom(chosen: Chosen = 0, from = 0, to = 100, text = '') {
    this.from = from;
    return this.#pick(from, to, chosen, text);
  }
}

export default new PickerNumber();
