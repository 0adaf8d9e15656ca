import { playerActionNames } from './areas/chat';

const buttons = playerActionNames.map((deed) => `<button value="${deed}">${deed}</button>`).join('');

/**
 * Panel for acting as a player in the chat that the app opened last: as the one who booked the order, or as a
 * member of the club.
 */
export const chatPanel = `<form id="chat" aria-label="模拟球友">
  <h2>模拟球友</h2>
  <p>球友在最近打开的订单聊天或俱乐部里说话；订场的球友还能屏蔽馆长。</p>
  <p><input name="text" aria-label="球友说" placeholder="你好，馆长"></p>
  <p>${buttons}</p>
  <p role="status" style="min-height: 1.7em"></p>
</form>
<script>
  document.getElementById('chat').onsubmit = async (submit) => {
    submit.preventDefault();
    const { target: form, submitter } = submit;
    const body = new URLSearchParams(new FormData(form));
    body.set('deed', submitter.value);
    const { data, message } = await (await fetch('/b/v1/sandbox/chat', { method: 'POST', body })).json();
    form.querySelector('[role=status]').textContent = data ? '已处理。' : message;
    if (data) form.reset();
  };
</script>`;
