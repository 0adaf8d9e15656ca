import { readPosition } from './position';

const coords = { longitude: 116.397, latitude: 39.909 };

/** Answers one code after the other; 0 is the place. */
const reader = (...codes: number[]) => {
  const asked: boolean[] = [];
  return {
    asked,
    getCurrentPosition(found: any, failed: any, { enableHighAccuracy }: any) {
      const code = codes[asked.push(enableHighAccuracy) - 1];
      if (code) failed({ code, message: '' });
      else found({ coords });
    },
  };
};

test('a phone that is still looking for its place is asked again, by GPS', async () => {
  const phone = reader(2, 0);
  expect((await readPosition(phone)).lng).toBeCloseTo(116.403, 2);
  expect(phone.asked).toEqual([false, true]);
});

test('a refusal is no reason to ask again', async () => {
  const phone = reader(1, 0);
  await expect(readPosition(phone)).rejects.toThrow('没有定位权限');
  expect(phone.asked).toHaveLength(1);
});
