import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { forUser, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { timers } from '../../core/timers';
import { atHome } from '../../home/atHome';
import type { LoadOptions } from '../../upgrade/stadiumAIProject';
import { verdictOf } from '../../upgrade/upgradeItems';
import { atVenue, listedVenue, mayCloseAll } from '../../venue/switchVenue';
import { GiveUpUpgrade } from './GiveUpUpgrade';
import { recordOf } from './notification';
import { type Action, closeIntro, count } from './steps';

/** What the platform has decided. The ids are 0 where the message has none. */
interface Answer {
  status: number;
  id: number;
  stadiumId: number;
  /** The message was tapped. */
  isOpen: boolean;
}

type Handler = (answer: Answer) => unknown;

const positive = 1;
const quietTime = 5000;

const allowUpgrade: Handler = ({ status, stadiumId, isOpen }) =>
  stadiumId &&
  rootStore.init.updateStadiumInfo(stadiumId, {
    status: status ? 1 : 0,
    notifyType: 'allow_ai_upgrade',
    isOpen,
  });

const apply: Handler = async ({ status, id, stadiumId, isOpen }) => {
  const { init } = rootStore;
  closeIntro();
  if (status !== positive) await init.updateStadiumInfo(id, { status: 0, isOpen });
  else if (stadiumId) await init.updateStadiumInfo(stadiumId, { status: 1, isOpen });
};

/** The person is at work in another of their venues; only a tap leads away from there. */
const isElsewhere = (id: number) => Boolean(listedVenue(id)) && rootStore.stadium.worksAtOtherThan(id);

const applyInstall: Handler = async ({ status, id, isOpen }) => {
  const { init, nav, permission } = rootStore;
  const page = 'ApplySucceedWithNoticeStaffPage';
  if (status !== positive) return;
  // The venue's status stays: it is approved once the robots are there.
  await forUser(init.updateStadiumInfo(id, { notifyType: 'apply_install' }));
  // Whichever venue the page is about, the current one stays.
  const mayCome = hasRoute(page) && !isElsewhere(id) && permission.routeHasPermission(page);
  if (isOpen || mayCome) nav.open(page, { stadiumId: id });
};

const giveUpUpgrade: Handler = async ({ stadiumId, isOpen }) => {
  const { applyProgress, init, nav, stadium, umengPush } = rootStore;
  if (!stadiumId) return;
  if (isOpen && !(await atVenue(stadiumId))) return;
  await forUser(Promise.all([init.updateStadiumInfo(stadiumId), timers.pause(1000)]));
  // Only an answer closes the question, and the server takes none for somebody else's venue.
  const venue = listedVenue(stadiumId);
  if (!venue) return;
  const question = new GiveUpUpgrade(venue);
  if (!question.isCurrent) {
    umengPush.givingUp = question;
    return;
  }
  // The home may have asked before this had loaded, and been answered: the servers know whether they still wait.
  GiveUpUpgrade.answered.delete(stadiumId);
  quietly(applyProgress.fetchList());
  // What is left to do until players can book depends on the answer.
  if (isOpen && !stadium.hasOpened) nav.open('StadiumProgress');
};

/** The way there closes every screen above the home: that takes a tap, and a yes where something is typed. */
async function showAIHome({ isOpen }: Answer) {
  const { nav } = rootStore;
  const mayShow = isOpen ? await mayCloseAll('返回首页？') : nav.isTopRouter('HomeTab');
  if (mayShow) nav.navigate('HomeTab', {}, 'HomeAI');
}

/** A step of the upgrade to an AI venue: its items are read again, and `then` follows. */
const items =
  (then?: (answer: Answer) => void, options?: LoadOptions): Handler =>
  async (answer) => {
    // Where no screen follows, a tap is no reason to leave the current venue.
    if (then && answer.isOpen && !(await atVenue(answer.stadiumId))) return;
    await inScope(rootStore.stadiumAIProject.fetchItems(true, options));
    if (!isElsewhere(answer.stadiumId)) then?.(answer);
  };

/** Whoever follows the upgrade on its own screens sees it there. */
function showCheckResult(answer: Answer) {
  const { stadiumAIProject: project } = rootStore;
  if (verdictOf(project.checkResult) !== 'passed' || project.isInAIPages()) return;
  showAIHome(answer);
  closeIntro();
}

/** Whoever follows the upgrade on its own screens sees it there, everybody else at the home. */
function showVideoResult({ isOpen }: Answer) {
  const { stadiumAIProject: project } = rootStore;
  if (project.isInAIPages()) return;
  if (isOpen) project.checkVideoDialog();
  else atHome(() => project.checkVideoDialog());
}

/** Good news takes nobody out of their work unasked: its card waits for the home. */
function showSuccess(answer: Answer) {
  if (answer.status !== positive) return;
  if (answer.isOpen) showAIHome(answer);
  quietly(rootStore.stadiumAIProject.showUpgradeSuccessModal());
}

const handlers = new Map<unknown, Handler>([
  ['allow_ai_upgrade', allowUpgrade],
  ['apply', apply],
  ['apply_install', applyInstall],
  ['give_up_upgrade', giveUpUpgrade],
  ['invest_cooperation3', items()],
  ['invest_cooperation5', items(showCheckResult)],
  ['invest_cooperation6', items(showCheckResult)],
  ['invest_cooperation8', items()],
  ['invest_cooperation9', items(showAIHome)],
  ['invest_cooperation11', items(showVideoResult)],
  ['invest_cooperation12', items()],
  ['invest_cooperation13', items(showSuccess, { withJump: true })],
]);

/** The answers to an application or an upgrade. One that follows another at once is dropped. */
export const notifyApplyCheck: Action = ({ business_type, business_status, business_data }, isOpen) => {
  const { umengPush } = rootStore;
  if (umengPush.applyChecking) return;
  umengPush.applyChecking = true;
  timers.after(quietTime, () => Object.assign(umengPush, { applyChecking: false }));
  count();
  const { id, stadium_id } = recordOf(business_data);
  return handlers.get(business_type)?.({
    status: Number(business_status) || 0,
    id: Number(id) || 0,
    stadiumId: Number(stadium_id) || 0,
    isOpen,
  });
};
