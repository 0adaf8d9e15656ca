/** A part of the app that didn't arrive is only asked for again by a new page. */
export const reload = (_draw: () => void) => window.location.reload();
