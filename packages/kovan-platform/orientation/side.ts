let isInLandscape = false;
const listeners = new Set<() => void>();

export const isLandscape = () => isInLandscape;

export function onChange(run: () => void) {
  listeners.add(run);
  return () => void listeners.delete(run);
}

export function setLandscape(next: boolean) {
  if (next === isInLandscape) return;
  isInLandscape = next;
  for (const run of [...listeners]) run();
}
