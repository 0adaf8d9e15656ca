import { chatPanel } from './chatPanel';
import { inviteCode, people, smsCode } from './data/people';
import { payoutPanel } from './payoutPanel';
import { pushPanel, sendScript } from './pushPanel';
import { reviewPanel } from './reviewPanel';
import { upgradePanel } from './upgradePanel';

const rows = people
  .map(
    ({ mobile, username, isSub }) =>
      `<tr><td>${mobile}</td><td>${username}</td><td>${isSub ? '子账号' : '主账号'}</td></tr>`,
  )
  .join('');

/**
 * Returns the page that `npm start` opens: the app in a frame of phone size, beside the accounts that can
 * sign in and the panels that play the platform's part.
 */
export const page = (appUrl: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><title>场馆管家</title>
<style>
  body { margin: 0; min-height: 100vh; display: flex; gap: 48px; align-items: center; justify-content: center;
    background: #ececec; font: 14px/1.7 system-ui, sans-serif; color: #1e1e1e }
  /* Beside the panels it stays in sight, in the middle of the window. */
  iframe { position: sticky; top: max(0px, 50vh - 406px); align-self: flex-start;
    width: 375px; height: 812px; border: 0; border-radius: 24px; background: #1e1e1e; box-shadow: 0 8px 40px #0003 }
  td { padding: 2px 16px 2px 0 }
  form { max-width: 440px; padding: 4px 20px 20px; margin-top: 24px; border-radius: 16px; background: #fff }
  form p { display: flex; gap: 12px; margin: 12px 0 0 }
  select, button, input { flex: 1; min-width: 0; height: 40px; padding: 0 8px; border: 1px solid #bbb; border-radius: 8px;
    background: #f7f7f7; color: inherit; font: inherit; cursor: pointer }
  button:disabled { opacity: 0.4; cursor: default }
</style>
<iframe src="${appUrl}" title="手机" allow="clipboard-read; clipboard-write; geolocation; camera; microphone; fullscreen"></iframe>
<section>
  <h1>场馆管家</h1>
  <p>验证码一律是 ${smsCode}，密码一律是 ${people[0].password}，演示场馆的邀请码是 ${inviteCode}</p>
  <table>${rows}</table>
  ${sendScript}
  ${reviewPanel}
  ${pushPanel}
  ${chatPanel}
  ${payoutPanel}
  ${upgradePanel}
</section>
</html>`;
