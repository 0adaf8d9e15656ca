let onSide = false;
const listeners = new Set<() => void>();

export const isOnSide = () => onSide;

export function onChange(run: () => void) {
  listeners.add(run);
  return () => void listeners.delete(run);
}

export function setOnSide(next: boolean) {
  if (next === onSide) return;
  onSide = next;
  for (const run of [...listeners]) run();
}
