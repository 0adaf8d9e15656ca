import { late } from './late';

/** The emoji and their short codes. Only this may import them: what two screens import would load before the home. */
export const { load: loadEmoji, ifLoaded: emojiIfLoaded } = late(() => import('./emoji'));

/** For a text that came: its short codes stay until the emoji are there. Most texts have none. */
export const withEmoji = (text: string): string =>
  /:[\w+-]+:/.test(text) ? (emojiIfLoaded()?.parse(text) ?? text) : text;
