import { createNew } from 'kovan-util/api';
import { requestMakersFor } from 'kovan-util/service';

/**
 * HTTP client for the players' servers, with its own base URL and token. It neither shows errors nor signs
 * the user out: callers handle both.
 */
export const chatClient = createNew();

export const { get, post } = requestMakersFor(chatClient);
