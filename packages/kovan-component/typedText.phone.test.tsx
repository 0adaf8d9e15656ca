import { act, render, screen } from '@testing-library/react-native';
import { mobileFilter } from 'kovan-util/phone';
import { useState } from 'react';
import { TextInput } from './input';

jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const { Commands } = jest.requireActual(
  'react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent',
);
const focusState = jest.requireActual('react-native/Libraries/Components/TextInput/TextInputState').default;

type Sel = { start: number; end: number };

/** The native half, by ReactEditText/ReactTextInputManager and by RCTTextInputComponentView. */
class Native {
  text = '';
  sel: Sel = { start: 0, end: 0 };
  count = 0;
  events: (() => void)[] = [];
  work: (() => void)[] = [];
  known = '';
  knownCount = 0;
  constructor(
    readonly os: 'android' | 'ios',
    readonly host: () => any,
  ) {
    jest.spyOn(Commands, 'setTextAndSelection').mockImplementation((...args: any[]) => {
      const [, count, value, start, end] = args;
      this.work.push(() => {
        const isNew = this.os === 'android' ? count >= this.count : count === this.count;
        if (!isNew) return;
        if (value !== null && value !== undefined && value !== this.text) this.replace(value);
        if (start !== -1 && end !== -1)
          this.select(Math.min(start, this.text.length), Math.min(end, this.text.length));
      });
    });
  }
  replace(text: string) {
    const { length } = this.text;
    const move = (at: number) =>
      this.os === 'ios'
        ? text.length - (length - at)
        : at >= length
          ? text.length
          : at === 0
            ? 0
            : Math.trunc((at * text.length) / length);
    this.sel = { start: Math.max(0, move(this.sel.start)), end: Math.max(0, move(this.sel.end)) };
    this.text = text;
  }
  select(start: number, end: number, tells = this.os === 'android') {
    if (this.sel.start === start && this.sel.end === end) return;
    this.sel = { start, end };
    if (tells) this.tellSelection();
  }
  tellSelection() {
    const selection = { ...this.sel };
    this.events.push(() => this.host().props.onSelectionChange({ nativeEvent: { selection } }));
  }
  key(key: string) {
    const { start, end } = this.sel;
    const from = key === '<' && start === end ? Math.max(0, start - 1) : start;
    const more = key === '<' ? '' : key;
    this.text = this.text.slice(0, from) + more + this.text.slice(end);
    this.sel = { start: from + more.length, end: from + more.length };
    this.count += this.os === 'android' ? 2 : 1;
    const nativeEvent = { text: this.text, eventCount: this.count, selection: { ...this.sel }, target: 1 };
    this.events.push(() => this.host().props.onChange({ nativeEvent }));
    this.tellSelection();
  }
  /** JS hears of everything so far, each event by itself. */
  async hear() {
    while (this.events.length) {
      const event = this.events.shift()!;
      await act(async () => event());
      await act(async () => new Promise((done) => setTimeout(done, 1)));
      this.commit();
    }
  }
  commit() {
    const { text = '', mostRecentEventCount: count } = this.host().props;
    if (text === this.known || count < this.knownCount) return;
    this.known = text;
    this.knownCount = count;
    const apply = () => {
      const isNew = this.os === 'android' ? count >= this.count : count === this.count;
      if (!isNew || text === this.text) return;
      const behind = this.text.length - this.sel.start;
      this.text = text;
      const at = Math.max(0, text.length - behind);
      this.sel = { start: at, end: at };
    };
    if (this.os === 'ios') this.work.unshift(apply);
    else this.work.push(apply);
  }
  draw() {
    for (const one of this.work.splice(0)) one();
  }
  get shown() {
    return `${this.text.slice(0, this.sel.start)}|${this.text.slice(this.sel.start)}`;
  }
}

/** The input regroups by itself, or its owner does a moment later. */
const owners = {
  itself: () => <TextInput format={mobileFilter} />,
  owner() {
    const [text, setText] = useState('');
    const follow = (typed: string) => {
      setText(typed);
      setTimeout(() => setText(mobileFilter(typed)));
    };
    return <TextInput defaultValue={text} onChange={follow} />;
  },
};

async function open(os: 'android' | 'ios', Owner: () => any) {
  const node = { focus() {}, blur() {}, measureInWindow() {} };
  render(<Owner />, { createNodeMock: () => node });
  const host = () =>
    screen.UNSAFE_root.find(
      (one: any) => typeof one.type === 'string' && typeof one.props.onChange === 'function',
    );
  const native = new Native(os, host);
  const [instance] = screen.UNSAFE_root.findAll(
    (one: any) => typeof one.instance?.setSelection === 'function',
  ).map((one: any) => one.instance);
  focusState.focusInput(instance);
  if (!instance?.isFocused()) throw new Error('no focus');
  return native;
}
async function type(native: Native, keys: string, atOnce: number) {
  for (let i = 0; i < keys.length; i += atOnce) {
    for (const key of keys.slice(i, i + atOnce)) native.key(key);
    await native.hear();
    native.draw();
    await native.hear();
    native.draw();
  }
}

/** How many keys come before the app hears of the first. */
const paces = [1, 11];

const cases = (['android', 'ios'] as const).flatMap((os) =>
  Object.entries(owners).flatMap(([by, Owner]) => paces.map((pace) => ({ os, by, Owner, pace }))),
);

test.each(cases)('on $os, $pace keys at a time, regrouped by $by, the cursor stays', async (one) => {
  const native = await open(one.os, one.Owner);
  await type(native, '13812345678', one.pace);
  expect(native.shown).toBe('138 1234 5678|');
  for (const [place, key, expected] of [
    [2, '9', '139| 8123 4567'],
    [6, '<', '139 8|234 567'],
  ] as const) {
    native.select(place, place, true);
    await native.hear();
    native.draw();
    await type(native, key, 1);
    expect(native.shown).toBe(expected);
  }
});

test('what is typed into a dialog that opens with an amount takes its place', async () => {
  const native = await open('ios', () => <TextInput autoFocus selectTextOnFocus defaultValue="280" />);
  native.text = '280';
  native.sel = { start: 3, end: 3 };
  await act(async () => native.host().props.onFocus({ nativeEvent: {} }));
  native.draw();
  await type(native, '90', 1);
  expect(native.shown).toBe('90|');
});
