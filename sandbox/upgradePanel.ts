import { venueOptions } from './panelOptions';

/** Panel that plays the platform's part in the upgrade to an AI venue: reviews, survey and installation. */
export const upgradePanel = `<form id="upgrade" aria-label="模拟升级">
  <h2>模拟升级</h2>
  <p>馆长在手机里申请智能硬件，平台在这里审核、勘查和施工。不推送时，重新打开进度页也能看到结果。</p>
  <p><select name="stadium_id" aria-label="升级场馆">${venueOptions}</select></p>
  <p><select name="step" aria-label="平台的下一步"></select></p>
  <p><button value="push.receive">前台收到</button><button value="push.open">点开通知</button><button value="">不推送</button></p>
  <p role="status" style="min-height: 3.4em"></p>
</form>
<script>
{
  const form = document.getElementById('upgrade');
  const { stadium_id, step } = form.elements;
  stadium_id.value = 102;
  let shown;
  // What the manager does in the frame gives the platform its next steps.
  const follow = async () => {
    try {
      const { data } = await (await fetch('/b/v1/sandbox/upgrade?stadium_id=' + stadium_id.value)).json();
      if (shown !== data.join()) {
        shown = data.join();
        const texts = data.length ? data : ['现在轮到馆长，请在手机里继续'];
        step.replaceChildren(...texts.map((text) => new Option(text)));
        for (const button of form.querySelectorAll('button')) button.disabled = !data.length;
      }
    } finally {
      setTimeout(follow, 1000);
    }
  };
  follow();
  form.onsubmit = (submit) => send(submit, 'upgrade');
}
</script>`;
