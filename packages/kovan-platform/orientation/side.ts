let onSide = false;
const listeners = new Set<() => void>();

export const isLandscape = () => onSide;

export function onChange(run: () => void) {
  listeners.add(run);
  return () => void listeners.delete(run);
}

export function setLandscape(next: boolean) {
  if (next === onSide) return;
  onSide = next;
  for (const run of [...listeners]) run();
}
