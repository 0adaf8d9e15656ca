/** The screens that are open, each by the function that says whether closing it would lose something. */
export const openEdits = new Set<() => boolean>();

export const hasOpenEdits = () => [...openEdits].some((isChanged) => isChanged());
