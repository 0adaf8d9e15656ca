import { settings } from './settings';

const hostOf = (url: string) => /^https?:\/\/([^/?#]+)/i.exec(url)?.[1]?.toLowerCase();

/** Whether an address lies on the host of one of the others. What names no host lies nowhere. */
export function isOnHostOf(url: string, others: string[]): boolean {
  const host = hostOf(url);
  return host !== undefined && others.some((other) => hostOf(other) === host);
}

const withoutEnd = (address: string) => address.replace(/\/+$/, '');

/** Paths are appended to these; none of them but `AGREEMENT_PATH` and `KOVAN` ends in "/". */
export const urlConstants = {
  HOMEPAGE: withoutEnd(settings.website),
  AGREEMENT_PATH: `${withoutEnd(settings.website)}/agreements/`,
  DOWNLOAD: withoutEnd(settings.downloadHost),
  KOVAN: settings.playerApi,
  DATA: withoutEnd(settings.dataHost),
};

/** An environment of the servers may have a data host of its own. */
export const setDataHost = (host: string) => {
  urlConstants.DATA = withoutEnd(host || settings.dataHost);
};
