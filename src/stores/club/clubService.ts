import { currentScope } from 'kovan-state/scope';
import { get, post } from 'kovan-util/service';
import { venueParams } from '../venueParams';
import { clubParams } from './context';
import type {
  BoxMessage,
  Bulletin,
  ClubInfo,
  ClubMember,
  ClubRow,
  InviteCandidate,
  Page,
  PrizeItem,
  RankingEntry,
} from './types';

export const pageSizes = { clubs: 10, members: 20, ranking: 40, bulletins: 20, messages: 30 };

/** Adds the ids of the current club and its venue to a request's parameters. */
const withClub = <Params extends object>(params: Params) => ({ ...clubParams(), ...params });

const clubIdParam = () => ({ club_id: clubParams().club_id });

interface Texts {
  club_name: string;
  club_description: string;
}

/**
 * Requests about clubs: their records, members, rankings, bulletins and message boxes. All of them use the
 * current club and venue.
 */
export const clubService = {
  getStadiumClubs: get('club/list', (page = 1) => ({
    ...venueParams(currentScope().venue),
    page,
    page_size: pageSizes.clubs,
  })).returns<Page<ClubRow>>(),
  /**
   * The request is `quiet`, because the club's home page repeats it regularly. If it follows a tap, the
   * caller shows the failure.
   */
  getClubDetail: get(
    'club/detail',
    () => {
      const { stadium_id, club_id } = clubParams();
      return { stadium_id, id: club_id };
    },
    { quiet: true },
  ).returns<ClubInfo | null>(),
  postAddClub: post('club/add', withClub<Texts>).returns<number | string>(),
  postEditClub: post('club/edit', withClub<Texts>),
  postForbidTalking: post('club/forbidtalking', withClub<{ is_forbid_talking: 0 | 1 }>),
  postCloseClub: post('club/close', clubIdParam),

  getMembers: get('club/members', (page: number, page_size = pageSizes.members) =>
    withClub({ page, page_size }),
  ).returns<Page<ClubMember>>(),
  /** Returns a message to show to the manager. */
  postAddMember: post('club/addmember', withClub<{ user_id: number[] }>).returns<string | null>(),
  postRemoveMember: post('club/removemember', withClub<{ user_id: number }>),
  /** Returns a message to show to the manager. */
  postForbidMemberTalk: post(
    'club/forbid-member-talk',
    withClub<{ deny_users: number[]; allow_users: number[] }>,
  ).returns<string | null>(),
  /** Returns the venue's players who are neither in the current club nor in any of `club_ids`. */
  getChooseUsers: get(
    'club/choose-users',
    ({ page, club_ids, search_value }: { page: number; club_ids: number[]; search_value: string }) =>
      withClub({ club_ids, search_value, page, page_size: pageSizes.members }),
  ).returns<Page<InviteCandidate>>(),
  getChooseMembers: get('club/choose-members', (page: number, search_value = '') =>
    withClub({ search_value, page, page_size: pageSizes.members }),
  ).returns<Page<InviteCandidate>>(),

  /** Returns the ranking of the current month, quarter or year. */
  getRanks: get('club/rank', (rank_type: string, page = 1) =>
    withClub({ rank_type, page, page_size: pageSizes.ranking }),
  ).returns<Page<RankingEntry>>(),
  getPrizeSettings: get('club/prize', (rank_type: string) => withClub({ rank_type, date: '' })).returns<{
    items?: Partial<PrizeItem>[] | null;
  } | null>(),
  postPrizeSettings: post('club/prize-setting', (rank_type: string, prizes: PrizeItem[]) =>
    withClub({
      rank_type,
      item_name: prizes.map(({ item_name }) => item_name),
      item_price: prizes.map(({ item_price }) => item_price),
    }),
  ),

  /** Returns the current bulletin. A record without a title means that there is none. */
  getLatestLargeActivity: get('club/activity-bulletin', clubParams).returns<Bulletin | null>(),
  getLargeActivityDetail: get('club/activity-bulletin-detail', (id: number | string) =>
    withClub({ id }),
  ).returns<Bulletin | null>(),
  getLargeActivityHistory: get('club/activity-bulletin-history', (page = 1) =>
    withClub({ page, page_size: pageSizes.bulletins }),
  ).returns<Page<Bulletin>>(),
  postAddLargeActivity: post(
    'club/activity-bulletin-add',
    withClub<{ title: string; endtime: string; content: string }>,
  ),
  postDelLargeActivity: post('club/activity-bulletin-del', withClub<{ id: number | string }>),

  getMessageBoxList: get('club/msg-list', (page = 1) => ({
    ...clubIdParam(),
    status: 200,
    page,
    page_size: pageSizes.messages,
  })).returns<Page<BoxMessage>>(),
  /** Only used to find out whether there are unread messages, so a few rows are enough. */
  getUnreadMessages: get('club/msg-list', () => ({
    ...clubIdParam(),
    status: 100,
    page: 1,
    page_size: 3,
  })).returns<Page<BoxMessage>>(),
  postMessageBoxHadRead: post('club/msg-read-all', clubIdParam),
};
