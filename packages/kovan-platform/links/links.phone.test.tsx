import { AppState, Linking } from 'react-native';
import { links } from './index';

test('a file that is ready while the app is in the background opens once the app is active again', async () => {
  AppState.currentState = 'background';
  const addListener = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove() {} } as never);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const opened = links.open('https://host/orders.xlsx');
  await new Promise((turn) => setTimeout(turn));
  expect(openURL).not.toHaveBeenCalled();
  addListener.mock.lastCall![1]('active');
  await opened;
  expect(openURL).toHaveBeenCalledWith('https://host/orders.xlsx');
});
