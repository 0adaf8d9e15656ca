import { pushSamples } from './areas/messages/pushSamples';
import { venues } from './data/venues';

const kinds = Object.keys(pushSamples).map((title) => `<option>${title}</option>`);
const places = venues.map(({ id, name }) => `<option value="${id}">${name}</option>`);

/** Stands in for the push service: has the sandbox make a message, and hands it to the app in the page's frame. */
export const pushPanel = `<form id="push" aria-label="模拟推送">
  <style>
    #push { padding: 4px 20px 20px; margin-top: 24px; border-radius: 16px; background: #fff }
    #push p { display: flex; gap: 12px; margin: 12px 0 0 }
    #push select, #push button { flex: 1; height: 40px; padding: 0 8px; border: 1px solid #bbb; border-radius: 8px;
      background: #f7f7f7; color: inherit; font: inherit; cursor: pointer }
  </style>
  <h2>模拟推送</h2>
  <p>
    <select name="title" aria-label="消息">${kinds.join('')}</select>
    <select name="stadium_id" aria-label="场馆">${places.join('')}</select>
  </p>
  <p><button value="push.receive">前台收到</button><button value="push.open">点开通知</button></p>
</form>
<script>
  document.getElementById('push').onsubmit = async (submit) => {
    submit.preventDefault();
    const body = new URLSearchParams(new FormData(submit.target));
    const { data } = await (await fetch('/b/v1/sandbox/push', { method: 'POST', body })).json();
    const frame = document.querySelector('iframe');
    frame.contentWindow.postMessage({ event: submit.submitter.value, message: data }, new URL(frame.src).origin);
  };
</script>`;
