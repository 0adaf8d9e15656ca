/**
 * Stores that others already call by name but that don't exist yet. A missing store does nothing, so each of
 * them may be undefined. A new store takes its name out of this list and declares itself in its own module.
 */
type LaterName =
  | 'ai'
  | 'applyController'
  | 'applyJoinWithNewStadium'
  | 'applyProgress'
  | 'applyState'
  | 'bookingDateStadium'
  | 'cart'
  | 'chatConfig'
  | 'club'
  | 'coach'
  | 'customDateStadium'
  | 'dateStadium'
  | 'dev'
  | 'financy'
  | 'ground'
  | 'guide'
  | 'guideInviteBusiness'
  | 'home'
  | 'homeRefresh'
  | 'homeStadiumManager'
  | 'homeTab'
  | 'joinApply'
  | 'message'
  | 'rechargePlatform'
  | 'stadium'
  | 'stadiumAIProject'
  | 'stadiumDetail'
  | 'stadiumInfo'
  | 'stadiumInfoGround'
  | 'stadiumManager'
  | 'stadiumSearch'
  | 'stadiumUser'
  | 'stadiumVipSetting'
  | 'tag'
  | 'trade'
  | 'umengPush'
  | 'wechat';

type Later = { [name in LaterName]?: any };

declare module 'kovan-state/rootStore' {
  interface Stores extends Later {}
}

export {};
