import { jsonBody, post, typedParams } from 'kovan-util/service';
import type { ContactRow } from '../members/memberService';

interface PlayerImport {
  stadium_id: number;
  stadium_vip: ContactRow[];
  /** 1 if the players are imported for the marketing robot. */
  is_tessaro: number;
}

export const playerService = {
  /** Turns players into members. */
  postUpgrade: post('stadium-vip/upgrade-to-vip', (stadium_id: number, ids: number[]) => ({
    stadium_id,
    user_ids: ids.join(),
  })),
  /** Imports players. Resolves to a summary to show. */
  postContacts: post('stadium-vip/batch-add-info', typedParams<PlayerImport>, jsonBody, true).returns<
    string | null
  >(),
};
