import { settings } from './settings';

const hostOf = (url: string) => /^https?:\/\/([^/?#]+)/i.exec(url)?.[1]?.toLowerCase();

/** Whether `url` is on the same host as one of `others`. False if `url` has no host. */
export function isOnHostOf(url: string, others: string[]): boolean {
  const host = hostOf(url);
  return host !== undefined && others.some((other) => hostOf(other) === host);
}

const withoutTrailingSlash = (address: string) => address.replace(/\/+$/, '');

/** Base URLs to which paths are appended. Only `AGREEMENT_PATH` and `KOVAN` end in "/". */
export const urlConstants = {
  HOMEPAGE: withoutTrailingSlash(settings.website),
  AGREEMENT_PATH: `${withoutTrailingSlash(settings.website)}/agreements/`,
  DOWNLOAD: withoutTrailingSlash(settings.downloadHost),
  KOVAN: settings.playerApi,
  DATA: withoutTrailingSlash(settings.dataHost),
};

/**
 * Sets `urlConstants.DATA`, the host of pictures and other files, because a server environment may have its
 * own. '' restores the default.
 */
export const setDataHost = (host: string) => {
  urlConstants.DATA = withoutTrailingSlash(host || settings.dataHost);
};
