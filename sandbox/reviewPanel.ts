import { decisions } from './areas/venue/review';
import { people } from './data/people';
import { options } from './panelOptions';

const managers = options(
  people
    .filter(({ isSub }) => !isSub)
    .map(({ id, username }): [number, string] => [id, username])
    .reverse(),
);
const results = options(Object.entries(decisions).map(([key, { name }]) => [key, name]));

/**
 * Panel that stands in for the platform's reviewers: decides on a manager's application, and pushes the
 * result to the app.
 */
export const reviewPanel = `<form id="review" aria-label="模拟审核">
  <h2>模拟审核</h2>
  <p>请选择已提交入驻申请的馆长。不推送时，切到其他浏览器标签再切回来，应用会自己发现结果。</p>
  <p>
    <select name="user" aria-label="申请人">${managers}</select>
    <select name="decision" aria-label="审核结果">${results}</select>
  </p>
  <p><button value="push.receive">前台收到</button><button value="push.open">点开通知</button><button value="">不推送</button></p>
  <p role="status" style="min-height: 3.4em"></p>
</form>
<script>
  document.getElementById('review').onsubmit = (submit) => send(submit, 'review');
</script>`;
