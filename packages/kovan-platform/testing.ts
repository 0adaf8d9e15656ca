import { clearBackHandlers } from './device/backPresses';
import { forgetMemory } from './keyValue/page';
import { simulation } from './simulation/record';

export { pressBack } from './device/backPresses';
export { simulation };

/** Resets the simulated phone between tests: its storage, its listeners and the prepared results. */
export function resetPlatform() {
  simulation.reset();
  forgetMemory();
  clearBackHandlers();
}
