import { currentScope } from 'kovan-state/scope';
import { get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import { ofClub } from './context';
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

/** Rows of a full page. */
export const pageSizes = { clubs: 10, members: 20, ranking: 40, bulletins: 20, messages: 30 };

/** The club with what a request says beside it. */
const withClub = <Params extends object>(params: Params) => ({ ...ofClub(), ...params });

const clubAlone = () => ({ club_id: ofClub().club_id });

interface Texts {
  club_name: string;
  club_description: string;
}

/** A club with its members, ranking, bulletins and message box. All requests are about the current one. */
export const clubService = {
  getStadiumClubs: get('club/list', (page = 1) => ({
    ...ofVenue(currentScope().venue),
    page,
    page_size: pageSizes.clubs,
  })).gives<Page<ClubRow>>(),
  /** The club's home asks for it again and again by itself. Whoever has tapped for it is told by who asks. */
  getClubDetail: get(
    'club/detail',
    () => {
      const { stadium_id, club_id } = ofClub();
      return { stadium_id, id: club_id };
    },
    { quiet: true },
  ).gives<ClubInfo | null>(),
  postAddClub: post('club/add', withClub<Texts>).gives<number | string>(),
  postEditClub: post('club/edit', withClub<Texts>),
  postForbidTalking: post('club/forbidtalking', withClub<{ is_forbid_talking: 0 | 1 }>),
  postCloseClub: post('club/close', clubAlone),

  getMembers: get('club/members', (page: number, page_size = pageSizes.members) =>
    withClub({ page, page_size }),
  ).gives<Page<ClubMember>>(),
  /** Answers a text for the manager. */
  postAddMember: post('club/addmember', withClub<{ user_id: number[] }>).gives<string | null>(),
  postRemoveMember: post('club/removemember', withClub<{ user_id: number }>),
  /** Answers a text for the manager. */
  postForbidMemberTalk: post(
    'club/forbid-member-talk',
    withClub<{ deny_users: number[]; allow_users: number[] }>,
  ).gives<string | null>(),
  /** The venue's players who are in none of these clubs, nor in this one. */
  getChooseUsers: get(
    'club/choose-users',
    ({ page, club_ids, search_value }: { page: number; club_ids: number[]; search_value: string }) =>
      withClub({ club_ids, search_value, page, page_size: pageSizes.members }),
  ).gives<Page<InviteCandidate>>(),
  getChooseMembers: get('club/choose-members', (page: number, search_value = '') =>
    withClub({ search_value, page, page_size: pageSizes.members }),
  ).gives<Page<InviteCandidate>>(),

  /** The running month, quarter or year. */
  getRanks: get('club/rank', (rank_type: string, page = 1) =>
    withClub({ rank_type, page, page_size: pageSizes.ranking }),
  ).gives<Page<RankingEntry>>(),
  getPrizeSettings: get('club/prize', (rank_type: string) => withClub({ rank_type, date: '' })).gives<{
    items?: Partial<PrizeItem>[] | null;
  } | null>(),
  postPrizeSettings: post('club/prize-setting', (rank_type: string, prizes: PrizeItem[]) =>
    withClub({
      rank_type,
      item_name: prizes.map(({ item_name }) => item_name),
      item_price: prizes.map(({ item_price }) => item_price),
    }),
  ),

  /** Without a title there is none. */
  getLatestLargeActivity: get('club/activity-bulletin', ofClub).gives<Bulletin | null>(),
  getLargeActivityDetail: get('club/activity-bulletin-detail', (id: number | string) =>
    withClub({ id }),
  ).gives<Bulletin | null>(),
  getLargeActivityHistory: get('club/activity-bulletin-history', (page = 1) =>
    withClub({ page, page_size: pageSizes.bulletins }),
  ).gives<Page<Bulletin>>(),
  postAddLargeActivity: post(
    'club/activity-bulletin-add',
    withClub<{ title: string; endtime: string; content: string }>,
  ),
  postDelLargeActivity: post('club/activity-bulletin-del', withClub<{ id: number | string }>),

  getMessageBoxList: get('club/msg-list', (page = 1) => ({
    ...clubAlone(),
    status: 200,
    page,
    page_size: pageSizes.messages,
  })).gives<Page<BoxMessage>>(),
  /** Whether there is anything new is all that is asked here. */
  getUnreadMessages: get('club/msg-list', () => ({
    ...clubAlone(),
    status: 100,
    page: 1,
    page_size: 3,
  })).gives<Page<BoxMessage>>(),
  postMessageBoxHadRead: post('club/msg-read-all', clubAlone),
};
