import AsyncStorage from '@react-native-async-storage/async-storage';
import { failed } from '../error';
import { READ_FAILED, WRITE_FAILED } from './messages';
import type { KeyValue } from './types';

async function guard<T>(message: string, work: Promise<T>): Promise<T> {
  try {
    return await work;
  } catch (cause) {
    throw failed(message, cause);
  }
}

export const keyValue: KeyValue = {
  get: (key) => guard(READ_FAILED, AsyncStorage.getItem(key)),
  set: (key, value) => guard(WRITE_FAILED, AsyncStorage.setItem(key, value)),
  remove: (key) => guard(WRITE_FAILED, AsyncStorage.removeItem(key)),
  keys: async () => [...(await guard(READ_FAILED, AsyncStorage.getAllKeys()))],
};
