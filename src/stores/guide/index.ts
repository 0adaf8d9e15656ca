import { rootStore } from 'kovan-state/rootStore';
import { GuideStore } from './GuideStore';
import { InviteBusinessGuide } from './InviteBusinessGuide';

/** The tours through the app. */
export function registerGuideStores() {
  rootStore.addMulti({ guide: new GuideStore(), guideInviteBusiness: new InviteBusinessGuide() });
}
