import { hasPage } from '../simulation/answered';

/** Buttons lose the focus too: Enter would press the one beneath a dialog again. */
export const dismissKeyboard = () => {
  if (hasPage()) (document.activeElement as HTMLElement | null)?.blur();
};
