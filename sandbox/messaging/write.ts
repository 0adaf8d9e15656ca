import type { World } from '../world';
import { hub } from './hub';

interface Platform {
  /** Who is said to have done it. */
  from: string;
  type: string;
  status: string;
  text?: string;
  extra_data?: object;
  [more: string]: unknown;
}

/** Somebody says something in a conversation. */
export const say = (world: World, id: string, from: string, text: string, time?: number) =>
  hub(world).post(
    id,
    from,
    { _lctype: -1, _lctext: text, _lcattrs: { from_source: 'c', extra_data: { from_source: 'c' } } },
    time,
  );

/** A message of the platform's own kinds: an entry, a red packet, a game of a club. */
export const tell = (world: World, id: string, { from, ...attrs }: Platform, time?: number) =>
  hub(world).post(
    id,
    '10000',
    { _lctype: 1, _lctext: attrs.text ?? '', _lcattrs: { ...attrs, fromUser: { id: from } } },
    time,
  );
