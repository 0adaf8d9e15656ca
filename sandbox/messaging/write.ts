import type { World } from '../world';
import { hub } from './hub';

interface PlatformMessage {
  /** Id of the user who did what the message is about. */
  from: string;
  type: string;
  status: string;
  text?: string;
  extra_data?: object;
  [more: string]: unknown;
}

/** Posts a user's text message to a conversation. */
export const postText = (world: World, id: string, from: string, text: string, time?: number) =>
  hub(world).post(
    id,
    from,
    { _lctype: -1, _lctext: text, _lcattrs: { from_source: 'c', extra_data: { from_source: 'c' } } },
    time,
  );

/**
 * Posts a message of the platform itself: that somebody has joined, for example, or a red packet or an
 * invitation to an activity.
 */
export const postPlatformMessage = (
  world: World,
  id: string,
  { from, ...attrs }: PlatformMessage,
  time?: number,
) =>
  hub(world).post(
    id,
    '10000',
    { _lctype: 1, _lctext: attrs.text ?? '', _lcattrs: { ...attrs, fromUser: { id: from } } },
    time,
  );
