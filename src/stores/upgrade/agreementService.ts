import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** What the investment agreement says of the venue. */
interface InvestmentContent {
  stadium_id: number;
  stadium_name: string;
  stadium_address: string;
  party_a: string;
  legal_phone: string;
  legal_representative: string;
  /** In yuan. */
  members_payment: number;
  /** As JSON: days and festival of each closure. */
  festivals: string;
  /** As JSON. */
  schedules: string;
  signdate: string;
}

/** Pictures of the agreement about the equipment: to look at, and to print. */
export type AgreementPictures = 'upgradeviewpic' | 'upgradedownpic';

export const upgradeAgreementService = {
  addProject: post('project/add', ofVenue),
  getClosures: get('closure-time-setting/list', ofVenue).gives<
    { days: unknown; festival: unknown }[] | null
  >(),
  getSchedule: get('stadium/schedule', ofVenue).gives<object | null>(),
  /** Gives the id under which the page finds the content. */
  postInvestment: post('stadium/saveinvestmentagreementcontent', fields<InvestmentContent>).gives<
    number | null
  >(),
  getInvestment: get('stadium/getinvestmentagreementcontent', ofVenue).gives<{ id: number } | null>(),
  getPictures: get('options/items', (stadium_id: number, option_code: AgreementPictures) => ({
    stadium_id,
    option_code,
  })).gives<Record<string, { item_value: string }> | null>(),
  postAgree: post('project/agree', (project_id: number, agreement_item_id: number) => ({
    project_id,
    agreement_item_id,
  })),
  postAgrees: post('project/agrees', (project_id: number, ids: number[]) => ({
    project_id,
    agreement_item_ids: ids.join(','),
  })),
};
