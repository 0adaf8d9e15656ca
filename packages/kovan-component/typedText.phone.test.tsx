import { act, render, screen } from '@testing-library/react-native';
import { mobileFilter } from 'kovan-util/phone';
import { type ReactElement, useState } from 'react';
import { Platform } from 'react-native';
import { formatDecimal } from './dialogInput';
import { TextInput } from './input';

jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const [file, view] =
  Platform.OS === 'android'
    ? ['AndroidTextInputNativeComponent', 'AndroidTextInput']
    : ['RCTSingelineTextInputNativeComponent', 'RCTSinglelineTextInputView'];
const { Commands } = jest.requireActual(`react-native/Libraries/Components/TextInput/${file}`);

/**
 * Simulates the native side of an input. It goes on typing while the app handles earlier events, and ignores
 * commands for a text that has changed since.
 */
class Field {
  text = '';
  start = 0;
  end = 0;
  #eventCount = 0;
  #pendingEvents: (() => void)[] = [];

  constructor(element: ReactElement) {
    jest.spyOn(Commands, 'setTextAndSelection').mockImplementation((...args) => {
      const [, changes, text, start, end] = args as [unknown, number, string | null, number, number];
      if (changes !== this.#eventCount) return;
      if (text !== null && text !== undefined) this.show(text);
      if (start >= 0) Object.assign(this, { start, end });
    });
    render(element, { createNodeMock: () => ({ focus() {}, blur() {} }) });
    this.show(this.#input.props.text);
    this.emit('onFocus', {});
  }

  get #input() {
    return screen.UNSAFE_root.find(({ type }) => String(type) === view);
  }

  show(text: string) {
    Object.assign(this, { text, start: text.length, end: text.length });
  }

  emit(event: string, nativeEvent: object) {
    act(() => this.#input.props[event]({ nativeEvent }));
  }

  /**
   * Types all keys before the app receives their events. "<" is the backspace key. A longer text in an array is
   * pasted.
   */
  async type(keys: Iterable<string>) {
    for (const key of keys) {
      const before = this.text.slice(0, key === '<' ? this.start - 1 : this.start) + (key === '<' ? '' : key);
      const text = before + this.text.slice(this.end);
      Object.assign(this, { text, start: before.length, end: before.length });
      const selection = { start: before.length, end: before.length };
      const change = { text, selection, eventCount: ++this.#eventCount };
      this.#pendingEvents.push(() => this.emit('onChange', change));
    }
    for (const emitNext of this.#pendingEvents.splice(0)) {
      emitNext();
      await act(() => new Promise((done) => setTimeout(done, 1)));
    }
  }

  get shown() {
    return `${this.text.slice(0, this.start)}|${this.text.slice(this.end)}`;
  }
}

function DelayedParent() {
  const [text, setText] = useState('');
  const handleChange = (typed: string) => {
    setText(typed);
    setTimeout(() => setText(mobileFilter(typed)));
  };
  return <TextInput defaultValue={text} onChange={handleChange} />;
}

const number = '13812345678';

test.each([
  ['the input itself', <TextInput key="input" format={mobileFilter} />],
  ["the input's parent, a moment later", <DelayedParent key="owner" />],
])(
  'the cursor keeps its place in a number that is regrouped by %s, however fast the typing',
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
  ['a complete number is replaced', '138 1234 5678', '1391', '139 1|'],
  ['an incomplete number is continued', '138 1234 567', '89', '138 1234 5678|'],
])('typing into an input that already has a mobile number: %s', async (_, number, keys, expected) => {
  const field = new Field(<TextInput format={mobileFilter} defaultValue={number} />);
  await field.type(keys);
  expect(field.shown).toBe(expected);
});

test('typing into a dialog that opens with an amount replaces the amount', async () => {
  const field = new Field(<TextInput autoFocus selectTextOnFocus defaultValue="280" />);
  await field.type('90');
  expect(field.shown).toBe('90|');
});

if (Platform.OS === 'ios') {
  test.each([
    ['typed instead of a point', 'decimal-pad', '12,50', '12.50|'],
    ['typed instead of a point', 'numeric', '12,50', '12.50|'],
    ['pasted between thousands', 'decimal-pad', ['1,280.50'], '1280.50|'],
  ] as const)('an amount with a comma that was %s (%s)', async (_, keyboardType, keys, expected) => {
    const field = new Field(<TextInput keyboardType={keyboardType} format={formatDecimal} />);
    await field.type(keys);
    expect(field.shown).toBe(expected);
  });

  test('a comma between pasted thousands does not become a decimal point when a digit is deleted', async () => {
    const field = new Field(<TextInput keyboardType="decimal-pad" />);
    await field.type(['1,280']);
    await field.type('<');
    expect(field.shown).toBe('128|');
  });
}
