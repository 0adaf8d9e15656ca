/** A browser closes only windows that a script opened. Where it refuses, the app must at least be gone. */
export function leavePage() {
  window.close();
  if (window.closed) return;
  const again = document.createElement('button');
  again.textContent = '重新打开';
  again.style.cssText =
    'font-size:16px;padding:10px 24px;border:1px solid #ccc;border-radius:6px;background:#fff';
  again.onclick = () => window.location.reload();
  const text = document.createElement('p');
  text.textContent = '应用已退出';
  const page = document.createElement('div');
  page.style.cssText =
    'height:100vh;width:100%;display:flex;flex-direction:column;align-items:center;justify-content:center;font-family:sans-serif';
  page.append(text, again);
  document.body.replaceChildren(page);
}
