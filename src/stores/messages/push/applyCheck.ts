import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { ifSameUser, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { timers } from '../../core/timers';
import { showAtHome } from '../../home/showAtHome';
import type { LoadOptions } from '../../upgrade/stadiumAIProject';
import { verdictOf } from '../../upgrade/upgradeItems';
import { confirmCloseAll, findVenue, switchToVenue } from '../../venue/switchVenue';
import { GiveUpUpgrade } from './GiveUpUpgrade';
import { toObject } from './notification';
import { type Action, closeIntro, updateUnreadCount } from './steps';

/**
 * The platform's decision about a venue's application or its upgrade to an AI venue. Ids missing from the
 * push message are 0.
 */
interface Decision {
  status: number;
  id: number;
  stadiumId: number;
  /** Whether the message was tapped. */
  isOpen: boolean;
}

type Handler = (decision: Decision) => unknown;

const approved = 1;
const cooldown = 5000;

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
  if (status !== approved) await init.updateStadiumInfo(id, { status: 0, isOpen });
  else if (stadiumId) await init.updateStadiumInfo(stadiumId, { status: 1, isOpen });
};

/**
 * Whether `id` is one of the manager's venues, but not the current one. The app may only switch to such a
 * venue if the push message was tapped.
 */
const isElsewhere = (id: number) => Boolean(findVenue(id)) && rootStore.stadium.isAtOtherVenue(id);

const applyInstall: Handler = async ({ status, id, stadiumId, isOpen }) => {
  const { init, nav, permission } = rootStore;
  const page = 'ApplySucceedWithNoticeStaffPage';
  if (status !== approved) return;
  // Don't change the venue's status: the venue is only approved once its robots are installed.
  await ifSameUser(init.updateStadiumInfo(id, { notifyType: 'apply_install' }));
  // The page requests the installation for a venue, and `id` may be that of the application.
  const venueId = stadiumId || id;
  // Open the page without switching venues: it gets its venue as a parameter.
  const canOpen = hasRoute(page) && !isElsewhere(venueId) && permission.routeHasPermission(page);
  if (isOpen || canOpen) nav.open(page, { stadiumId: venueId });
};

const giveUpUpgrade: Handler = async ({ stadiumId, isOpen }) => {
  const { applyProgress, init, nav, stadium, umengPush } = rootStore;
  if (!stadiumId) return;
  if (isOpen && !(await switchToVenue(stadiumId))) return;
  await ifSameUser(Promise.all([init.updateStadiumInfo(stadiumId), timers.pause(1000)]));
  // Only ask about a venue that the manager has access to. The question can't be closed without an answer,
  // and the servers would reject an answer about any other venue.
  const venue = findVenue(stadiumId);
  if (!venue) return;
  const question = new GiveUpUpgrade(venue);
  if (!question.isCurrent) {
    umengPush.giveUpQuestion = question;
    return;
  }
  // Allow the question again, even if the manager has already answered it on the home screen: the servers
  // know whether they still need an answer.
  GiveUpUpgrade.answered.delete(stadiumId);
  ignoreFailure(applyProgress.fetchList());
  // Open the checklist for going online, because its remaining steps depend on the answer.
  if (isOpen && !stadium.hasOpened) nav.open('StadiumProgress');
};

/**
 * Opens the AI tab of the home screen, which closes all other screens. After a tap on the message, first asks
 * for confirmation if there are unsaved changes. Without a tap, only opens the tab if the home screen is
 * already visible.
 */
async function showAIHome({ isOpen }: Decision) {
  const { nav } = rootStore;
  const mayShow = isOpen ? await confirmCloseAll('返回首页？') : nav.isTopRouter('HomeTab');
  if (mayShow) nav.navigate('HomeTab', {}, 'HomeAI');
}

/**
 * Returns the handler for a message about the upgrade to an AI venue. It reloads the state of the upgrade and
 * then runs `then`.
 */
const reloadItems =
  (then?: (decision: Decision) => void, options?: LoadOptions): Handler =>
  async (decision) => {
    // After a tap, switch to the venue of the message, but only if `then` opens something there.
    if (then && decision.isOpen && !(await switchToVenue(decision.stadiumId))) return;
    await ifSameVenue(rootStore.stadiumAIProject.fetchItems(true, options));
    if (!isElsewhere(decision.stadiumId)) then?.(decision);
  };

/**
 * Opens the AI tab if the venue has passed the site survey for its upgrade. Does nothing while a screen of
 * the upgrade is open, because these screens show the result themselves.
 */
function showCheckResult(decision: Decision) {
  const { stadiumAIProject: project } = rootStore;
  if (verdictOf(project.checkResult) !== 'passed' || project.isInAIPages()) return;
  showAIHome(decision);
  closeIntro();
}

/**
 * Shows the platform's verdict on the video with which the manager signed the agreement: immediately if the
 * message was tapped, otherwise on the home screen. Does nothing while a screen of the upgrade is open,
 * because these screens show the verdict themselves.
 */
function showVideoResult({ isOpen }: Decision) {
  const { stadiumAIProject: project } = rootStore;
  if (project.isInAIPages()) return;
  if (isOpen) project.checkVideoDialog();
  else showAtHome(() => project.checkVideoDialog());
}

/**
 * Announces a successful upgrade in a dialog on the home screen. Opens the home screen for it if the message
 * was tapped; otherwise the dialog waits until the manager returns there.
 */
function showSuccess(decision: Decision) {
  if (decision.status !== approved) return;
  if (decision.isOpen) showAIHome(decision);
  ignoreFailure(rootStore.stadiumAIProject.showUpgradeSuccessModal());
}

const handlers = new Map<unknown, Handler>([
  ['allow_ai_upgrade', allowUpgrade],
  ['apply', apply],
  ['apply_install', applyInstall],
  ['give_up_upgrade', giveUpUpgrade],
  ['invest_cooperation3', reloadItems()],
  ['invest_cooperation5', reloadItems(showCheckResult)],
  ['invest_cooperation6', reloadItems(showCheckResult)],
  ['invest_cooperation8', reloadItems()],
  ['invest_cooperation9', reloadItems(showAIHome)],
  ['invest_cooperation11', reloadItems(showVideoResult)],
  ['invest_cooperation12', reloadItems()],
  ['invest_cooperation13', reloadItems(showSuccess, { withJump: true })],
]);

/**
 * Handles push messages about the platform's decision on a venue's application or on its upgrade to an AI
 * venue. A message that arrives shortly after another one is ignored.
 */
export const notifyApplyCheck: Action = ({ business_type, business_status, business_data }, isOpen) => {
  const { umengPush } = rootStore;
  if (umengPush.applyChecking) return;
  umengPush.applyChecking = true;
  timers.after(cooldown, () => Object.assign(umengPush, { applyChecking: false }));
  updateUnreadCount();
  const { id, stadium_id } = toObject(business_data);
  return handlers.get(business_type)?.({
    status: Number(business_status) || 0,
    id: Number(id) || 0,
    stadiumId: Number(stadium_id) || 0,
    isOpen,
  });
};
