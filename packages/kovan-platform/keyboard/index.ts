import { Keyboard } from 'react-native';

export const dismissKeyboard = () => Keyboard.dismiss();
