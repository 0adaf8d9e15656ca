import { get, post, typedParams } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** The venue's data in the investment agreement. */
interface InvestmentContent {
  stadium_id: number;
  stadium_name: string;
  stadium_address: string;
  party_a: string;
  legal_phone: string;
  legal_representative: string;
  /** Labour costs, in yuan. */
  members_payment: number;
  /** As JSON: the days and the festival of each closure. */
  festivals: string;
  /** As JSON: the response to `getSchedule`. */
  schedules: string;
  signdate: string;
}

/** Codes of the two sets of pictures of the equipment agreement: one to view, one to print. */
export type AgreementPictures = 'upgradeviewpic' | 'upgradedownpic';

export const upgradeAgreementService = {
  addProject: post('project/add', venueParams),
  getClosures: get('closure-time-setting/list', venueParams).returns<
    { days: unknown; festival: unknown }[] | null
  >(),
  getSchedule: get('stadium/schedule', venueParams).returns<object | null>(),
  /**
   * Saves the venue's data for the agreement. Resolves to the id with which the agreement's web page loads
   * it.
   */
  postInvestment: post('stadium/saveinvestmentagreementcontent', typedParams<InvestmentContent>).returns<
    number | null
  >(),
  getInvestment: get('stadium/getinvestmentagreementcontent', venueParams).returns<{ id: number } | null>(),
  getPictures: get('options/items', (stadium_id: number, option_code: AgreementPictures) => ({
    stadium_id,
    option_code,
  })).returns<Record<string, { item_value: string }> | null>(),
  postAgree: post('project/agree', (project_id: number, agreement_item_id: number) => ({
    project_id,
    agreement_item_id,
  })),
  postAgrees: post('project/agrees', (project_id: number, ids: number[]) => ({
    project_id,
    agreement_item_ids: ids.join(','),
  })),
};
