import { get, post, typedParams } from 'kovan-util/service';

export interface PosterTemplate {
  poster_id: number;
  /** URL of the picture, which contains the venue's own QR code. */
  picurl: string;
}

/** A poster to send by SMS, and the comma-separated mobile numbers that get it. */
interface PosterSms {
  id: number;
  stadium_id: number;
  mobiles: string;
}

/** A poster to send. `mobiles` is empty for WeChat. */
interface PosterSendRequest extends PosterSms {
  method: number;
}

export const posterMethods = { sms: 1, wechat: 2 };

export interface PrecisionMarketingMessage {
  stadium_id: number;
  info_type: number;
  content: string;
  user_type: number;
  /** Comma-separated, in the same order as `user_ids`. */
  mobiles: string;
  user_ids: string;
  /** If 1, only checks the message and its cost. */
  is_test: number;
}

const postersRequest = (path: string) =>
  get(path, typedParams<{ stadium_id: number; category_id: number }>).returns<PosterTemplate[] | null>();

export const marketingService = {
  getPosters: postersRequest('poster/stadium'),
  getAIPosters: postersRequest('poster/exclusive'),
  postCheckBalance: post('poster/checkbalance', typedParams<PosterSms>).returns<{
    action?: string;
    message?: string;
  } | null>(),
  /** Sends the poster by SMS. For WeChat, only returns the URL of the picture to share. */
  postPoster: post('poster/generate', (poster: PosterSendRequest) => ({
    ...poster,
    club_id: 0,
  })).returns<string | null>(),
  postMessage: post('stadium-tessaro/send', typedParams<PrecisionMarketingMessage>).returns<{
    status?: number | string;
    message?: string;
  } | null>(),
};
