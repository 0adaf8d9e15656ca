import { render, screen, userEvent } from '@testing-library/react-native';
import { ContactWhite } from './ContactWhite';

const mockSharedContacts = [{ familyName: '周', givenName: '洋', phones: [{ number: '13910010077' }] }];

jest.mock('expo-contacts', () => ({
  ContactField: {},
  getPermissionsAsync: async () => ({ granted: true, status: 'granted', accessPrivileges: 'limited' }),
  Contact: {
    getAllDetails: async () => [...mockSharedContacts],
    presentAccessPicker: async () =>
      void mockSharedContacts.push({
        familyName: '李',
        givenName: '娜',
        phones: [{ number: '13910010078' }],
      }),
  },
}));

test('a user who shares only some contacts with the app can add others from the list', async () => {
  render(<ContactWhite />);
  await screen.findByText('周洋');
  await userEvent.setup().press(await screen.findByText('仅显示允许访问的联系人，点此添加'));
  await screen.findByText('李娜');
});
