/**
 * Replaces the navigator's functions for URLs. The app reads and writes its URLs itself (`src/app/links.ts`),
 * and stacks within a screen have none.
 */
const nothing = () => undefined;

export { nothing as getActionFromState, nothing as getPathFromState, nothing as getStateFromPath };
