const text = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>应用已退出</title>
<style>body{height:90vh;display:flex;flex-direction:column;align-items:center;justify-content:center;font:16px sans-serif;background:#1e1e1e;color:#fff}
a{padding:12px 32px;border-radius:8px;background:#ffbc00;color:#1e1e1e;font-weight:bold;text-decoration:none}</style>
<p>应用已退出</p><a href="/">重新打开</a>`;

/**
 * Closes the browser window. Browsers allow this only for windows that a script opened; otherwise a notice
 * replaces the app. The URL doesn't change, so a reload opens the app again.
 */
export function leavePage() {
  window.close();
  if (window.closed) return;
  // `document.open` also removes all of the app's event listeners.
  document.open();
  document.write(`<!doctype html>${text}`);
  document.close();
}
