import { act, render, screen } from '@testing-library/react-native';
import { mobileFilter } from 'kovan-util/phone';
import { type ReactElement, useState } from 'react';
import { Platform } from 'react-native';
import { TextInput } from './input';

jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const [file, view] =
  Platform.OS === 'android'
    ? ['AndroidTextInputNativeComponent', 'AndroidTextInput']
    : ['RCTSingelineTextInputNativeComponent', 'RCTSinglelineTextInputView'];
const { Commands } = jest.requireActual(`react-native/Libraries/Components/TextInput/${file}`);

/** The native half of an input: it goes on typing, and takes no order about a text that has changed since. */
class Field {
  text = '';
  start = 0;
  end = 0;
  #changes = 0;
  #news: (() => void)[] = [];

  constructor(element: ReactElement) {
    jest.spyOn(Commands, 'setTextAndSelection').mockImplementation((...order) => {
      const [, changes, text, start, end] = order as [unknown, number, string | null, number, number];
      if (changes !== this.#changes) return;
      if (text !== null && text !== undefined) this.show(text);
      if (start >= 0) Object.assign(this, { start, end });
    });
    render(element, { createNodeMock: () => ({ focus() {}, blur() {} }) });
    this.show(this.#input.props.text);
    this.tell('onFocus', {});
  }

  get #input() {
    return screen.UNSAFE_root.find(({ type }) => String(type) === view);
  }

  show(text: string) {
    Object.assign(this, { text, start: text.length, end: text.length });
  }

  tell(event: string, nativeEvent: object) {
    act(() => this.#input.props[event]({ nativeEvent }));
  }

  /** Types keys, and only then tells the app of them; "<" is the backspace key. */
  async type(keys: string) {
    for (const key of keys) {
      const before = this.text.slice(0, key === '<' ? this.start - 1 : this.start) + (key === '<' ? '' : key);
      const text = before + this.text.slice(this.end);
      Object.assign(this, { text, start: before.length, end: before.length });
      const selection = { start: before.length, end: before.length };
      const change = { text, selection, eventCount: ++this.#changes };
      this.#news.push(() => this.tell('onChange', change));
    }
    for (const tell of this.#news.splice(0)) {
      tell();
      await act(() => new Promise((done) => setTimeout(done, 1)));
    }
  }

  get shown() {
    return `${this.text.slice(0, this.start)}|${this.text.slice(this.end)}`;
  }
}

function Owner() {
  const [text, setText] = useState('');
  const follow = (typed: string) => {
    setText(typed);
    setTimeout(() => setText(mobileFilter(typed)));
  };
  return <TextInput defaultValue={text} onChange={follow} />;
}

const number = '13812345678';

test.each([
  ['the input itself', <TextInput key="input" format={mobileFilter} />],
  ['its owner, a moment later', <Owner key="owner" />],
])(
  'a number that is regrouped by %s keeps the cursor in its place, however fast one types',
  async (_, input) => {
    const slow = new Field(input);
    for (const key of number) await slow.type(key);
    expect(slow.shown).toBe('138 1234 5678|');

    const fast = new Field(input);
    await fast.type(number);
    expect(fast.shown).toBe('138 1234 5678|');
    Object.assign(fast, { start: 2, end: 2 });
    await fast.type('9');
    expect(fast.shown).toBe('139| 8123 4567');
    Object.assign(fast, { start: 6, end: 6 });
    await fast.type('<');
    expect(fast.shown).toBe('139 8|234 567');
  },
);

test.each([
  ['a whole one gives way to the next', '138 1234 5678', '1391', '139 1|'],
  ['one that is not whole goes on', '138 1234 567', '89', '138 1234 5678|'],
])('a mobile number whose field is tapped again: %s', async (_, number, keys, expected) => {
  const field = new Field(<TextInput format={mobileFilter} defaultValue={number} />);
  await field.type(keys);
  expect(field.shown).toBe(expected);
});

test('what is typed into a dialog that opens with an amount takes its place', async () => {
  const field = new Field(<TextInput autoFocus selectTextOnFocus defaultValue="280" />);
  await field.type('90');
  expect(field.shown).toBe('90|');
});
