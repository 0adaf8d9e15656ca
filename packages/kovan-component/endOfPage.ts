/**
 * Runs inside a web page and tells its viewer when the end of the page has been in sight. A page that fits the
 * screen is never scrolled, so it is looked at once it has loaded; the pause is for pages that fill themselves.
 * One without a height isn't on the screen yet, and is looked at when it gets there.
 */
export const endOfPageScript = `(function () {
  var message = JSON.stringify({ isScrollToEnd: true });
  function look() {
    var root = document.documentElement;
    var height = window.innerHeight;
    var top = root.scrollTop || document.body.scrollTop;
    if (!height || height + top + 20 < document.body.scrollHeight) return;
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(message);
    else window.parent.postMessage(message, '*');
  }
  function loaded() { if (document.readyState === 'complete') setTimeout(look, 500); }
  document.addEventListener('scroll', look);
  window.addEventListener('load', loaded);
  window.addEventListener('resize', loaded);
  loaded();
})(); true;`;

/** Whether a message of a web page says that it has been read to its end. */
export function isEndOfPage(message: unknown): boolean {
  try {
    return JSON.parse(String(message))?.isScrollToEnd === true;
  } catch {
    return false;
  }
}
