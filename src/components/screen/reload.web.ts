/** Retries a screen that failed. Reloads the whole page, which requests all bundles again. */
export const reload = (_renderAgain: () => void) => window.location.reload();
