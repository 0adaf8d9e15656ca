import { get } from 'kovan-util/service';

/** A poster that the servers draw for a venue. */
export interface Poster {
  /** Path of the picture on the data host. Missing while the servers are still drawing it. */
  path?: string;
  stadium_name: string;
  /** Content of the poster's QR code. */
  stadium_qrcode: string;
  date: string;
}

/** A web page as WeChat shows it in a chat. */
export interface PageCard {
  title?: string;
  desc?: string;
  /** URL of the thumbnail. */
  hdImageData?: string;
  request_url?: string;
}

/**
 * A link where players buy the venue's membership cards. With `share_id` or `request_id`, it can also be
 * opened in the mini program.
 */
export interface SalesPageCard extends PageCard {
  share_id?: number;
  request_id?: number;
  share_url?: string;
  /** The mini program's WeChat account. `path` is the page to open in it. */
  userName?: string;
  path?: string;
}

const posterParams = (id: number | undefined, type: number) => ({ id, type, retryTime: 3 });

export const shareService = {
  getPoster: get('stadium/share', (id: number | undefined, type: number) => ({
    ...posterParams(id, type),
    is_new: 1,
  })).returns<Poster | null>(),
  getShareSuccess: get('stadium/share-success', posterParams),
  /** Type 0: for a chat, 1: for the timeline. */
  getWxShareCard: get('stadium-vip/share-card', { type: 0, stadium_id: 0 }).returns<SalesPageCard | null>(),
};
