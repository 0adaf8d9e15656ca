import { rootStore } from 'kovan-state/rootStore';
import { stadium_api } from './engines';

/** The engine of the club pages: the venue's own where the clubs have the venue's dark theme, else the players'. */
export const kovan_stadium = () =>
  stadium_api(rootStore.club?.theme?.themeBlack ? 'kovan_stadium' : 'kovan_common');
