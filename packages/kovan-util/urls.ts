import { settings } from './settings';

const withoutEnd = (address: string) => address.replace(/\/+$/, '');

let dataHost = () => settings.dataHost;

/** The data host may differ per server environment: whoever knows the current one says so here. */
export function setDataHost(read: () => string) {
  dataHost = read;
}

/** Paths are appended to these; none of them but `AGREEMENT_PATH` and `KOVAN` ends in "/". */
export const urlConstants = {
  HOMEPAGE: withoutEnd(settings.website),
  AGREEMENT_PATH: `${withoutEnd(settings.website)}/agreements/`,
  DOWNLOAD: withoutEnd(settings.downloadHost),
  KOVAN: settings.playerApi,
  get DATA() {
    return withoutEnd(dataHost());
  },
};
