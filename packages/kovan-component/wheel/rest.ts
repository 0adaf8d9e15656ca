/**
 * Functions that stop a wheel, one for each wheel that is still turning or whose parent doesn't know the new
 * position yet.
 */
export const turningWheels = new Set<() => void>();

/**
 * Stops each wheel at the entry that it shows. Called on every touch, because the user acts on what is
 * visible.
 */
export const stopWheels = () => {
  for (const stop of [...turningWheels]) stop();
};
