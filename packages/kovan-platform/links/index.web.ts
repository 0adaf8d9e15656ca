import { PlatformError } from '../error';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { Links } from './types';

export type { Links };

const pages = ['http:', 'https:'];
const appProtocols = ['tel:', 'sms:', 'mailto:'];

const protocolOf = (url: string) => /^[a-z][a-z\d+.-]*:/i.exec(url.trim())?.[0].toLowerCase() ?? '';

/**
 * Opens a URL in another app, such as the phone or mail app. Suspends the warning about unsaved input for a
 * second: otherwise, the browser would show it, although the page stays open.
 */
function openExternalApp(url: string) {
  const unloadHandler = window.onbeforeunload;
  window.onbeforeunload = null;
  window.location.href = url;
  const restoreHandler = () => {
    window.onbeforeunload = unloadHandler;
  };
  if (unloadHandler) setTimeout(restoreHandler, 1000);
}

function open(url: string) {
  const protocol = protocolOf(url);
  // Reject other protocols: such a URL might run a script in this page.
  if (![...pages, ...appProtocols].includes(protocol)) throw new PlatformError('浏览器无法打开此链接');
  if (!hasPage()) return;
  if (appProtocols.includes(protocol)) return openExternalApp(url);
  const opened = window.open();
  if (!opened) throw new PlatformError('浏览器拦截了新窗口，请允许后再试');
  opened.opener = null;
  opened.location.href = url;
}

export const links: Links = {
  canOpen: (url) =>
    runOrSimulate('links.canOpen', [url], () => [...pages, ...appProtocols].includes(protocolOf(url))),
  open: (url) => runOrSimulate('links.open', [url], () => open(url)),
};
