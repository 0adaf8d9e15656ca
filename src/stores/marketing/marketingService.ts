import { fields, get, post } from 'kovan-util/service';

export interface PosterTemplate {
  poster_id: number;
  /** It carries the venue's own code. */
  picurl: string;
}

/** Whom a poster goes to: mobile numbers joined with ",". */
interface PosterSms {
  /** Of the poster. */
  id: number;
  stadium_id: number;
  mobiles: string;
}

/** For WeChat there are no `mobiles`. */
interface PosterSendRequest extends PosterSms {
  method: number;
}

export const posterMethods = { sms: 1, wechat: 2 };

export interface PrecisionMarketingMessage {
  stadium_id: number;
  info_type: number;
  content: string;
  user_type: number;
  /** Joined with ",", in the order of the ids. */
  mobiles: string;
  user_ids: string;
  /** 1 only checks the push and what it costs. */
  is_test: number;
}

const posters = (path: string) =>
  get(path, fields<{ stadium_id: number; category_id: number }>).gives<PosterTemplate[] | null>();

export const marketingService = {
  getPosters: posters('poster/stadium'),
  getAIPosters: posters('poster/exclusive'),
  postCheckBalance: post('poster/checkbalance', fields<PosterSms>).gives<{
    action?: string;
    message?: string;
  } | null>(),
  /** For WeChat it answers the address of the picture to share. */
  postPoster: post('poster/generate', (poster: PosterSendRequest) => ({
    ...poster,
    club_id: 0,
  })).gives<string | null>(),
  postMessage: post('stadium-tessaro/send', fields<PrecisionMarketingMessage>).gives<{
    status?: number | string;
    message?: string;
  } | null>(),
};
