import { rootStore } from 'kovan-state/rootStore';

/** The home counts the venue's members and players on two of its tabs. */
export function reloadPeopleFigures() {
  rootStore.ai.fetchStatistics();
  rootStore.homeStadiumManager.fetchStatistics();
}
