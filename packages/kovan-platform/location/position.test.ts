import { readPosition } from './position';

const coords = { longitude: 116.397, latitude: 39.909 };

afterEach(() => jest.useRealTimers());

test.each([
  [
    'has no position yet is asked again, with high accuracy',
    2,
    { lng: expect.closeTo(116.403, 2) },
    [false, true],
  ],
  ['denies access to its position is asked only once', 1, { message: '没有定位权限' }, [false]],
])('a phone that %s', async (_, code, end, accuracies) => {
  jest.useFakeTimers();
  const getCurrentPosition = jest.fn((found, failed, _options: { enableHighAccuracy: boolean }) => {
    if (getCurrentPosition.mock.calls.length > 1) found({ coords });
    else failed({ code, message: '' });
  });
  const read = readPosition({ getCurrentPosition }).catch((cause) => cause);
  await jest.advanceTimersByTimeAsync(5000);
  expect(await read).toMatchObject(end);
  expect(getCurrentPosition.mock.calls.map(([, , options]) => options.enableHighAccuracy)).toEqual(
    accuracies,
  );
});
