/*
 * Holds the venues' upgrade projects and handles what the manager does in them: starting, agreeing
 * to notices and confirming items. Projects live in a map per world, which the platform's steps in
 * upgradeSteps change as well. A confirmation writes the submission into an item and moves the
 * project's status; the platform's verdict or date lands in the same items. Routes reach a project
 * by venue through projectOf or by project id through projectById.
 */
import {
  noItem,
  PROJECT_BUILD_TIME,
  PROJECT_CHECK_TIME,
  PROJECT_INVEST_COOPERATE_AGREE,
  PROJECT_UPLOAD_AGREE,
  PROJECT_VALIDATE_AND_BUSINESS,
  PROJECT_VIDEO_CHECK,
  PROJECT_VIDEO_SIGN_AGREE,
  type ProjectItem,
  upgradeItems,
} from '../../src/stores/upgrade/upgradeItems';
import { stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';
import { isAI, venueOf } from './venue';

/**
 * Object.entries returns integer keys in ascending order, so the items come out as 1 to 11 and
 * then 13, although 10 and 11 are written first.
 */
const names: Record<number, string> = {
  10: '智能场馆投资协议',
  11: '视频签约',
  1: 'AI场馆值守机器人工程与运营示例',
  2: '智能场馆升级与运营约定书',
  3: '场馆智能硬件协议',
  4: '现场勘查准备',
  5: '现场勘查时间',
  6: '现场勘查结果',
  7: '施工前场馆应准备事项',
  8: '施工时间',
  9: '智能硬件施工',
  13: '场馆验收',
};

/** What the manager agrees to before the installation. The time of consent is stored for each paragraph. */
const notices = [
  '<p>施工时间为 {{time}}，施工期间场馆需暂停营业。</p>',
  '<p>请在 {{day}} 前清空施工区域，并安排专人在场配合。</p>',
  '<p>施工期间请勿让球友进入施工区域，以免发生意外。</p>',
];

const makeItems = () =>
  Object.entries(names).map(([id, item_name]) => ({ ...noItem(), id: Number(id), item_name }));

/**
 * Venue 12 gets project 712 and notices 120, 121 and 122. That leaves ten notice ids per venue; an
 * eleventh notice would clash with the next venue's first.
 */
export const makeProject = (venue: number) => ({
  id: 700 + venue,
  step: 0,
  status: PROJECT_INVEST_COOPERATE_AGREE,
  items: makeItems(),
  notices: notices.map((content, index) => ({ id: venue * 10 + index, content, type: 1, agree_time: '' })),
});

export type SandboxProject = ReturnType<typeof makeProject>;

/** The venues' upgrade projects, by venue id. */
export const projectsOf = perWorld(() => new Map<number, SandboxProject>());

export const itemOf = (project: SandboxProject, id: unknown): ProjectItem =>
  project.items.find((item) => item.id === Number(id)) ?? refuse('项目不存在');

/** Returns a completed project, for venues that were already AI venues when the sandbox started. */
function finished(call: Call): SandboxProject {
  const venue = venueOf(call);
  const project = makeProject(venue.id);
  for (const item of project.items) {
    // An item with a passed code ends with status '2' and that code; one without ends with status
    // '1' and '0'.
    const { passed } = upgradeItems[item.id]!;
    Object.assign(item, {
      status: passed ? '2' : '1',
      customer_operation: String(passed ?? 0),
      user_confirm_time: venue.ai_online_time,
    });
  }
  return Object.assign(project, { step: 3, status: PROJECT_VIDEO_CHECK });
}

function projectOf(call: Call): SandboxProject | undefined {
  const { id } = venueOf(call);
  const projects = projectsOf(call.world);
  // Creates the finished project on first access and stores it, so later changes persist. A
  // project already in the map isn't replaced.
  if (!projects.has(id) && isAI(call)) projects.set(id, finished(call));
  return projects.get(id);
}

function projectById({ world, params }: Call): SandboxProject {
  // Sees just what the map already holds; unlike projectOf, it doesn't create a finished project.
  requireFields(params, 'project_id');
  return (
    [...projectsOf(world).values()].find(({ id }) => id === Number(params.project_id)) ?? refuse('项目不存在')
  );
}

function agree(call: Call, ids: number[]) {
  for (const row of projectById(call).notices) if (ids.includes(row.id)) row.agree_time = stamp();
}

/** Items that can't be confirmed without `user_content`. */
const itemsWithContent = [PROJECT_UPLOAD_AGREE, PROJECT_VIDEO_SIGN_AGREE, PROJECT_VIDEO_CHECK];
const itemsWithDate = [PROJECT_CHECK_TIME, PROJECT_BUILD_TIME];

export const upgrade: Routes = {
  'GET project/items': (call) => {
    const project = projectOf(call);
    // Step -1 tells a missing project from a new one, which starts at step 0.
    if (!project) return { id: 0, step: -1, status: 0, items: [] };
    const { notices: _, ...record } = project;
    return record;
  },
  'POST project/add': (call) => {
    const { id } = venueOf(call);
    if (!projectOf(call)) projectsOf(call.world).set(id, makeProject(id));
  },
  'GET project/agreement': (call) => {
    requireFields(call.params, 'agreement_id');
    return Number(call.params.agreement_id) === 7 ? projectById(call).notices : [];
  },
  'POST project/agree': (call) => {
    requireFields(call.params, 'agreement_item_id');
    agree(call, [Number(call.params.agreement_item_id)]);
  },
  'POST project/agrees': (call) => {
    requireFields(call.params, 'agreement_item_ids');
    agree(call, String(call.params.agreement_item_ids).split(',').map(Number));
  },
  'POST project/update': (call) => {
    requireFields(call.params, 'step', 'status');
    const project = projectById(call);
    // The step can't go back: at step 2, a request with 1 leaves it at 2.
    project.step = Math.max(project.step, Number(call.params.step));
  },
  'POST project/confirm': (call) => {
    const { item_id, user_content = '', check_video_thumb, check_video_duration } = call.params;
    requireFields(call.params, 'stadium_id', 'item_id');
    const project = projectOf(call) ?? refuse('请先签署智能场馆投资协议');
    const item = itemOf(project, item_id);
    if (itemsWithContent.includes(item.id) && !user_content) refuse('提交内容不能为空');
    // The date in customer_content comes from a platform step, which has to run before the manager
    // can confirm.
    if (itemsWithDate.includes(item.id) && !item.customer_content) refuse('平台还未设置时间');
    Object.assign(item, { status: '1', user_confirm_time: stamp(), user_content: user_content || null });
    if (check_video_thumb)
      Object.assign(item, { check_video_thumb, check_video_duration: Number(check_video_duration) });
    // A new submission clears the result of the previous one.
    if (upgradeItems[item.id]!.rejected && user_content)
      Object.assign(item, { customer_operation: '', customer_content: null });
    project.status = item.id;
    // Confirming this item moves the status on to the video check at once, rather than leaving it
    // on the confirmed item.
    if (item.id === PROJECT_VALIDATE_AND_BUSINESS) {
      project.status = PROJECT_VIDEO_CHECK;
      venueOf(call).online_status = 14;
    }
  },
};
