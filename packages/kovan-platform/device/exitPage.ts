const text = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>应用已退出</title>
<style>body{height:90vh;display:flex;flex-direction:column;align-items:center;justify-content:center;font:16px sans-serif}
a{padding:10px 24px;border:1px solid #ccc;border-radius:6px;color:#333;text-decoration:none}</style>`;

/**
 * A browser closes only windows that a script opened. Where it refuses, another page takes the place of the
 * app, so that nothing of it goes on running.
 */
export function leavePage() {
  window.close();
  if (window.closed) return;
  const page = `${text}<p>应用已退出</p><a href="${window.location.origin}">重新打开</a>`;
  window.location.replace(URL.createObjectURL(new Blob([page], { type: 'text/html' })));
}
