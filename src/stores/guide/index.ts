import { rootStore } from 'kovan-state/rootStore';
import { GuideStore } from './GuideStore';
import { InviteBusinessGuide } from './InviteBusinessGuide';

export function registerGuideStores() {
  rootStore.addMulti({ guide: new GuideStore(), guideInviteBusiness: new InviteBusinessGuide() });
}
