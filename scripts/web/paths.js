/** The app reads and writes its addresses itself (`src/app/links.ts`); stacks within a screen have none. */
const nothing = () => undefined;

export { nothing as getActionFromState, nothing as getPathFromState, nothing as getStateFromPath };
