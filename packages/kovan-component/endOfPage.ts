/**
 * Runs inside a web page and posts a message when the end of the page is in view. A page that fits the screen
 * never scrolls, so the script also checks 500 ms after loading; the delay gives the page time to add its
 * content. While the window has no height, the page isn't on the screen yet, and the next `resize` starts
 * another check.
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

/** Whether a web page's message reports that the end of the page is in view. */
export function isEndOfPage(message: unknown): boolean {
  try {
    return JSON.parse(String(message))?.isScrollToEnd === true;
  } catch {
    return false;
  }
}
