import { rootStore } from 'kovan-state/rootStore';

/**
 * Leaves the introduction to the booking platform. If the user came from the dialog about the demo venue,
 * opens that dialog again.
 */
export async function leaveIntro() {
  const { nav } = rootStore;
  const cameFromTip = nav.fromPage === 'DemoAccount';
  nav.setFromPage('');
  nav.goBack();
  if (!cameFromTip) return;
  const { CompositeDialogs } = await import('@/components/service/CompositeDialogs');
  CompositeDialogs.tapShowDemoTip(nav.callback);
}
