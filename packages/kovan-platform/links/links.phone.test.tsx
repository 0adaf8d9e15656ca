import { AppState, Linking } from 'react-native';
import { links } from './index';

test('a file that is ready while the manager looks at another app opens when he comes back', async () => {
  let change: (state: any) => void = () => {};
  Object.assign(AppState, { currentState: 'background' });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, handle) => {
    change = handle as typeof change;
    return { remove() {} } as never;
  });
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const opened = links.open('https://host/orders.xlsx');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(openURL).not.toHaveBeenCalled();
  change('active');
  await opened;
  expect(openURL).toHaveBeenCalledWith('https://host/orders.xlsx');
});
