import { accountStates } from './areas/finance/account';
import { obstacles, payoutKinds } from './areas/finance/payout';
import { options, venueOptions } from './panelOptions';

const payoutOptions = options(Object.entries(payoutKinds).map(([type, { name }]) => [type, name]));
const obstacleOptions = options(Object.entries(obstacles));
const accountOptions = options(Object.entries({ '': '收款账号不变', ...accountStates }));

/**
 * Panel that sets how a venue is paid, what blocks its next transfer, and the state of its receiving account.
 * Then reloads the app in the frame, at the statement or the settlement screen.
 */
export const payoutPanel = `<form id="payout" aria-label="模拟结算">
  <h2>模拟结算</h2>
  <p>请选择已登录账号的当前场馆。提现次数只限制微信零钱、支付宝和场馆账户返还（结算管理里的“转出”）。</p>
  <p>
    <select name="stadium_id" aria-label="结算场馆">${venueOptions}</select>
    <select name="settle_type" aria-label="结算方式">${payoutOptions}</select>
    <select name="obstacle" aria-label="阻碍">${obstacleOptions}</select>
    <select name="account" aria-label="收款账号">${accountOptions}</select>
  </p>
  <p><button>打开对账单</button><button value="SettleBoardPage">打开结算管理</button></p>
</form>
<script>
  document.getElementById('payout').onsubmit = async (submit) => {
    submit.preventDefault();
    const body = new URLSearchParams(new FormData(submit.target));
    await fetch('/b/v1/sandbox/payout', { method: 'POST', body });
    if (body.get('account')) await fetch('/b/v1/sandbox/account', { method: 'POST', body });
    submit.target.elements.account.value = '';
    const months = { 5: 'AccountTobeSettledAI', 6: 'AccountTobeSettledAI?title=待结算对账单&bank=1' };
    const frame = document.querySelector('iframe');
    const route = submit.submitter.value || months[body.get('settle_type')] || 'AccountTobeSettledNew';
    frame.src = new URL('/' + route, frame.src);
  };
</script>`;
