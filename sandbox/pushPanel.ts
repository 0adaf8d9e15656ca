import { pushSamples } from './areas/messages/pushSamples';
import { options, venueOptions } from './panelOptions';
import { pushEffects } from './pushEffects';

const sampleOptions = options(Object.keys(pushSamples).map((title) => [title, title]));

/**
 * Script of the panels. The function `send` submits a panel's form to the sandbox, passes the push message
 * from the reply to the app in the frame and on phones, and shows below the form what the message does.
 */
export const sendScript = `<script>
  let phones;
  function openLine() {
    phones = new WebSocket(location.origin.replace('http', 'ws') + '/push');
    phones.onclose = () => setTimeout(openLine, 1000);
  }
  openLine();
  async function send(submit, path) {
    submit.preventDefault();
    const { target: form, submitter: button } = submit;
    const status = form.querySelector('[role=status]');
    const body = new URLSearchParams(new FormData(form));
    try {
      const { data, message } = await (await fetch('/b/v1/sandbox/' + path, { method: 'POST', body })).json();
      if (!data) throw new Error(message);
      status.textContent = '已处理，未推送。';
      if (!button.value) return;
      const frame = document.querySelector('iframe');
      const push = { event: button.value, message: data.message };
      frame.contentWindow.postMessage(push, new URL(frame.src).origin);
      phones.send(JSON.stringify(push));
      const [arrived, tapped] = ${JSON.stringify(pushEffects)}[data.title];
      status.textContent = button.textContent + '“' + data.title + '”：' + (button.value === 'push.open' ? tapped : arrived) + '。';
    } catch (cause) {
      status.textContent = '发送失败：' + cause.message;
    }
  }
</script>`;

/** Panel that stands in for the push service: the sandbox creates a message, and the app gets it. */
export const pushPanel = `<form id="push" aria-label="模拟推送">
  <h2>模拟推送</h2>
  <p>请选择已登录账号的场馆。点开的通知会等到登录并选好场馆后再处理。</p>
  <p>
    <select name="title" aria-label="消息">${sampleOptions}</select>
    <select name="stadium_id" aria-label="场馆">${venueOptions}</select>
  </p>
  <p><button value="push.receive">前台收到</button><button value="push.open">点开通知</button></p>
  <p role="status" style="min-height: 5.1em"></p>
</form>
<script>
  document.getElementById('push').onsubmit = (submit) => send(submit, 'push');
</script>`;
