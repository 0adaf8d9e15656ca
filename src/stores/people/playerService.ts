import { fields, jsonBody, post } from 'kovan-util/service';
import type { ContactRow } from '../members/memberService';

interface PlayerImport {
  stadium_id: number;
  stadium_vip: ContactRow[];
  /** 1: the marketing robot asked for them. */
  is_tessaro: number;
}

export const playerService = {
  /** Makes members of them. */
  postUpgrade: post('stadium-vip/upgrade-to-vip', (stadium_id: number, ids: number[]) => ({
    stadium_id,
    user_ids: ids.join(),
  })),
  /** Answers a summary to show. */
  postContacts: post('stadium-vip/batch-add-info', fields<PlayerImport>, jsonBody, true).gives<
    string | null
  >(),
};
