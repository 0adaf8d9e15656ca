import { forgetBackHandlers } from './device/backPresses';
import { forgetMemory } from './keyValue/page';
import { simulation } from './simulation/record';

export { pressBack } from './device/backPresses';
export { simulation };

/** Gives each test a phone of its own: nothing stored, nobody listening, no answers prepared. */
export function resetPlatform() {
  simulation.reset();
  forgetMemory();
  forgetBackHandlers();
}
