import { failed } from '../error';
import { permissions } from '../permissions';
import type { Contacts } from './types';

export type * from './types';

export const contacts: Contacts = {
  async read() {
    // Without this check, iOS would ask for permission itself.
    if ((await permissions.check('contact')) !== 'granted') throw failed('未获取通讯录权限');
    try {
      const { Contact, ContactField } = await import('expo-contacts');
      const wanted = [ContactField.FAMILY_NAME, ContactField.GIVEN_NAME, ContactField.PHONES] as const;
      const entries = await Contact.getAllDetails(wanted);
      return entries.map(({ familyName, givenName, phones }) => ({
        familyName,
        givenName,
        phoneNumbers: phones,
      }));
    } catch (cause) {
      throw failed('通讯录读取失败', cause);
    }
  },
  async isPartial() {
    const { getPermissionsAsync } = await import('expo-contacts');
    return (await getPermissionsAsync()).accessPrivileges === 'limited';
  },
  async chooseMore() {
    const { Contact } = await import('expo-contacts');
    await Contact.presentAccessPicker();
  },
};
