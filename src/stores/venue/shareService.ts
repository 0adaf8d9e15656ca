import { get } from 'kovan-util/service';

/** A poster that the servers draw of a venue. */
export interface Poster {
  /** Of the picture, on the data host. The servers may still be drawing it. */
  path?: string;
  stadium_name: string;
  /** What the code on it says. */
  stadium_qrcode: string;
  date: string;
}

/** A web page as WeChat shows it in a chat. */
export interface PageCard {
  title?: string;
  desc?: string;
  /** The address of the thumbnail. */
  hdImageData?: string;
  request_url?: string;
}

/** Where players buy the venue's membership cards. With one of the ids it opens in the mini program too. */
export interface SaleCard extends PageCard {
  share_id?: number;
  request_id?: number;
  share_url?: string;
  /** The mini program's account at WeChat, and the page in it. */
  userName?: string;
  path?: string;
}

const ofPoster = (id: number | undefined, type: number) => ({ id, type, retryTime: 3 });

export const shareService = {
  getPoster: get('stadium/share', (id: number | undefined, type: number) => ({
    ...ofPoster(id, type),
    is_new: 1,
  })).gives<Poster | null>(),
  getShareSuccess: get('stadium/share-success', ofPoster),
  /** Type 0: for a chat, 1: for the timeline. */
  getWxShareCard: get('stadium-vip/share-card', { type: 0, stadium_id: 0 }).gives<SaleCard | null>(),
};
