import { createNew } from 'kovan-util/api';
import { requestMakersFor } from 'kovan-util/service';

/**
 * HTTP client for the players' servers, the backend of the players' own app. It has its own base URL and
 * token. It neither shows errors nor signs the user out: callers have to handle failures themselves.
 */
export const chatClient = createNew();

export const { get, post } = requestMakersFor(chatClient);
