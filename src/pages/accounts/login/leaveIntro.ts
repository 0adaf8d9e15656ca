import { rootStore } from 'kovan-state/rootStore';

/** Whoever came from the tip about the demo venue finds it again. */
export async function leaveIntro() {
  const { nav } = rootStore;
  const cameFromTip = nav.fromPage === 'DemoAccount';
  nav.setFromPage('');
  nav.goBack();
  if (!cameFromTip) return;
  const { CompositeDialogs } = await import('@/components/service/CompositeDialogs');
  CompositeDialogs.tapShowDemoTip(nav.callback);
}
