import { get, post } from 'kovan-util/service';

export const alertService = {
  postKoInviteManagerJoinToggle: post('stadium-setting/save', (venueId = 0, value: 0 | 1 = 0) => ({
    stadium_id: venueId,
    setting_rule: JSON.stringify({ join_talk: value }),
  })),
  getViewPlatform: get('stadium/view-platform'),
};
