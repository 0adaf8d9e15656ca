import { PlatformError } from '../error';
import { answered, hasPage } from '../simulation/answered';
import type { Links } from './types';

export type { Links };

const pages = ['http:', 'https:'];
const programs = ['tel:', 'sms:', 'mailto:'];

const protocolOf = (url: string) => /^[a-z][a-z\d+.-]*:/i.exec(url.trim())?.[0].toLowerCase() ?? '';

/** The page stays, so the browser has nothing to ask about what was typed in it. */
function openProgram(url: string) {
  const ask = window.onbeforeunload;
  window.onbeforeunload = null;
  window.location.href = url;
  const askAgain = () => {
    window.onbeforeunload = ask;
  };
  if (ask) setTimeout(askAgain, 1000);
}

function open(url: string) {
  const protocol = protocolOf(url);
  // Anything else can't be told from an address that runs a script in this page.
  if (![...pages, ...programs].includes(protocol)) throw new PlatformError('浏览器无法打开此链接');
  if (!hasPage()) return;
  if (programs.includes(protocol)) return openProgram(url);
  const opened = window.open();
  if (!opened) throw new PlatformError('浏览器拦截了新窗口，请允许后再试');
  opened.opener = null;
  opened.location.href = url;
}

export const links: Links = {
  canOpen: (url) => answered('links.canOpen', [url], () => [...pages, ...programs].includes(protocolOf(url))),
  open: (url) => answered('links.open', [url], () => open(url)),
};
