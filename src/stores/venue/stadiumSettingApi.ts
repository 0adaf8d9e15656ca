import { defaultSetting } from 'kovan-stadium/venue/complete';
import type { PromotionRule } from 'kovan-stadium/venue/types';
import { post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** The server merges the one switch into the venue's `stadium_setting_rule`. */
const save = post('stadium-setting/save', (venueId: number | undefined, rule: object) => ({
  ...ofVenue(venueId),
  setting_rule: JSON.stringify(rule),
}));

type Switch = 0 | 1;

export const stadiumSettingApi = {
  /** Whether the manager takes part in the chat of the players who gather. */
  postKoInviteManagerJoinToggle: (venueId?: number, join_talk: Switch = 0) => save(venueId, { join_talk }),
  postStadiumKikoRobotToggle: (venueId?: number, kiko_robot: Switch = 0) => save(venueId, { kiko_robot }),
  postKikoPromoSetting: (venueId?: number, rule: Partial<PromotionRule> = {}) =>
    save(venueId, { promotion_rule: { ...defaultSetting.promotion_rule, ...rule } }),
};
