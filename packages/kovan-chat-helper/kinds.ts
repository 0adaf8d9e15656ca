/** Values of the attributes `type` and `status` in messages that the platform's servers post in a room. */
export const CUSTOM_MESSAGE_TYPES = {
  CLUB_INFO: 'club_info',
  CLUB_INVITE_PLAY_BALL: 'club_invite_play_ball',
  CLUB_PK: 'club_pk',
} as const;

export const MESSAGE_TYPE_SYSTEM = 'system';
export const MESSAGE_TYPE_MASTER = 'player_notice';

export const MESSAGE_TYPE_NOTICE = 'notice';
export const MESSAGE_TYPE_TIP = 'tip';
export const MESSAGE_TYPE_ENTER = 'enter';
export const MESSAGE_TYPE_FORBIDDEN_MANAGER = 'manager_forbidden';
export const MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER = 'remove_manager_forbidden';

/** The user id with which the platform itself sends notices and red packets. */
export const SYSTEM_USER_ID = 10000;
