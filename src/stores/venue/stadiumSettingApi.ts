import { defaultSetting } from 'kovan-stadium/venue/complete';
import type { PromotionRule } from 'kovan-stadium/venue/types';
import { post } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** Saves a part of the venue's settings. The server merges it into `stadium_setting_rule`. */
const save = post('stadium-setting/save', (venueId: number | undefined, rule: object) => ({
  ...venueParams(venueId),
  setting_rule: JSON.stringify(rule),
}));

type Switch = 0 | 1;

export const stadiumSettingApi = {
  /** Sets whether the manager takes part in the chats in which the robot gathers players. */
  postKoInviteManagerJoinToggle: (venueId?: number, join_talk: Switch = 0) => save(venueId, { join_talk }),
  postStadiumKikoRobotToggle: (venueId?: number, kiko_robot: Switch = 0) => save(venueId, { kiko_robot }),
  postKikoPromoSetting: (venueId?: number, rule: Partial<PromotionRule> = {}) =>
    save(venueId, { promotion_rule: { ...defaultSetting.promotion_rule, ...rule } }),
};
