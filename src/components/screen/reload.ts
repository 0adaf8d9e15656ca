/**
 * Retries a screen that failed. On a phone, all bundles are installed, so the screen only has to render
 * again.
 */
export const reload = (renderAgain: () => void) => renderAgain();
