/**
 * Runs inside a web page and tells its viewer when the end of the page has been in sight. A page that fits the
 * screen is never scrolled, so it is looked at once it has loaded; the pause is for pages that fill themselves.
 */
export const endOfPageScript = `(function () {
  var message = JSON.stringify({ isScrollToEnd: true });
  function look() {
    var root = document.documentElement;
    var height = window.innerHeight || root.clientHeight || document.body.clientHeight;
    var top = root.scrollTop || document.body.scrollTop;
    if (height + top + 20 < document.body.scrollHeight) return;
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(message);
    else window.parent.postMessage(message, '*');
  }
  function loaded() { setTimeout(look, 500); }
  document.addEventListener('scroll', look);
  if (document.readyState === 'complete') loaded();
  else window.addEventListener('load', loaded);
})(); true;`;

/** Whether a message of a web page says that it has been read to its end. */
export function isEndOfPage(message: unknown): boolean {
  try {
    return JSON.parse(String(message))?.isScrollToEnd === true;
  } catch {
    return false;
  }
}
