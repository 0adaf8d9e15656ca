const text = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>应用已退出</title>
<style>body{height:90vh;display:flex;flex-direction:column;align-items:center;justify-content:center;font:16px sans-serif;background:#1e1e1e;color:#fff}
a{padding:12px 32px;border-radius:8px;background:#ffbc00;color:#1e1e1e;font-weight:bold;text-decoration:none}</style>
<p>应用已退出</p><a href="/">重新打开</a>`;

/**
 * A browser closes only windows that a script opened. Where it refuses, a notice takes the place of the app. The
 * address stays the app's own, so that a reload opens it again.
 */
export function leavePage() {
  window.close();
  if (window.closed) return;
  // Opening the document anew also ends every listener of the app.
  document.open();
  document.write(`<!doctype html>${text}`);
  document.close();
}
