import { hasPage } from '../simulation/runOrSimulate';

/**
 * Removes the focus, even from a button. Otherwise, Enter would press that button again while a dialog covers
 * it.
 */
export const dismissKeyboard = () => {
  if (hasPage()) (document.activeElement as HTMLElement | null)?.blur();
};
