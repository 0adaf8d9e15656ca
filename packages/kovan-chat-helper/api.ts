import { createNew } from 'kovan-util/api';
import { requestsOf } from 'kovan-util/service';

/**
 * The client of the players' side of the platform: an address and a token of its own. It tells nobody of a
 * failure and signs nobody out; whoever asks does that.
 */
export const chatClient = createNew();

export const { get, post } = requestsOf(chatClient);
