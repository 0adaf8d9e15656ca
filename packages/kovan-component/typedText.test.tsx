/** @jest-environment jsdom */
import { mobileFilter } from 'kovan-util/phone';
import { act, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { TextInput } from './input';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

/**
 * Phone number inputs. The spaces between the digits are added by the input itself, or by its parent, at once
 * or a moment later.
 */
const inputs = {
  'the input itself': () => <TextInput format={mobileFilter} />,
  'the parent of the input, at once': () => {
    const [text, setText] = useState('');
    return <TextInput defaultValue={text} onChange={(typed) => setText(mobileFilter(typed))} />;
  },
  'the parent of the input, a moment later': () => {
    const [text, setText] = useState('');
    const handleChange = (typed: string) => {
      setText(typed);
      setTimeout(() => setText(mobileFilter(typed)));
    };
    return <TextInput defaultValue={text} onChange={handleChange} />;
  },
};

const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!;

/** Types keys at the cursor, like a browser does. "<" is the backspace key. */
async function type(input: HTMLInputElement, keys: string) {
  for (const key of keys) {
    const [start, end] = [input.selectionStart!, input.selectionEnd!];
    const before = input.value.slice(0, key === '<' ? start - 1 : start) + (key === '<' ? '' : key);
    await act(async () => {
      setValue.call(input, before + input.value.slice(end));
      input.setSelectionRange(before.length, before.length);
      input.dispatchEvent(new Event('input', { bubbles: true }));
      await new Promise((done) => setTimeout(done, 1));
    });
  }
}

const textWithCursor = ({ value, selectionStart }: HTMLInputElement) =>
  `${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`;

const cases: [keys: string, position: number, more: string, expected: string][] = [
  ['1381', 5, '', '138 1|'],
  ['1381<', 4, '', '138|'],
  ['13812345678', 2, '9', '139| 8123 4567'],
  ['1381234567', 4, '99', '138 99|12 3456'],
  ['13812345678', 6, '<', '138 1|345 678'],
  ['1381234567', 1, '<', '|381 2345 67'],
];

describe.each(Object.entries(inputs))('spaces added to a phone number by %s', (_, PhoneInput) => {
  test.each(cases)(
    'typing "%s", then at position %i "%s", shows "%s"',
    async (keys, position, more, expected) => {
      const page = document.body.appendChild(document.createElement('div'));
      const root = createRoot(page);
      await act(async () => root.render(<PhoneInput />));
      const input = page.querySelector('input')!;
      act(() => input.focus());
      await type(input, keys);
      input.setSelectionRange(position, position);
      await type(input, more);
      expect(textWithCursor(input)).toBe(expected);
      await act(async () => root.unmount());
    },
  );
});
