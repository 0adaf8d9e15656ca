/**
 * Functions that check for unsaved changes, one for each open screen. Each returns true if closing its screen
 * would lose changes.
 */
export const unsavedChecks = new Set<() => boolean>();

export const hasUnsavedChanges = () => [...unsavedChecks].some((isChanged) => isChanged());
