/** The wheels that turn, or have only just come to rest: their owners don't know yet what shows. */
export const turning = new Set<() => void>();

/** Whoever touches anything else means what the wheels show. */
export const restWheels = () => {
  for (const rest of [...turning]) rest();
};
