/*
 * Plays the platform's side of an upgrade, answering what the manager submits. Each label in
 * platformSteps pairs a condition with a change to the project and a push message. The panel lists
 * the labels whose condition holds and posts one back; doPlatformStep then applies the change and
 * pushes the message. Manager and platform take turns, since each condition waits for an item that
 * the manager has submitted.
 */
import { now } from 'kovan-util/clock';
import {
  itemState,
  PROJECT_BUILD_READY,
  PROJECT_BUILD_TIME,
  PROJECT_CHECK_READY,
  PROJECT_CHECK_RESULT,
  PROJECT_CHECK_TIME,
  PROJECT_UPLOAD_AGREE,
  PROJECT_VALIDATE_AND_BUSINESS,
  PROJECT_VIDEO_CHECK,
  PROJECT_VIDEO_SIGN_AGREE,
  upgradeItems,
  verdictOf,
} from '../../src/stores/upgrade/upgradeItems';
import { stamp } from '../replies';
import { open, type Routes, refuse } from '../types';
import type { World } from '../world';
import { pushMessage } from './messages/push';
import type { SampleName } from './messages/pushSamples';
import { itemOf, projectsOf, type SandboxProject } from './upgrade';

interface Step {
  /** Whether the platform can do this step now. */
  when: (project: SandboxProject) => boolean;
  act: (project: SandboxProject) => void;
  push: SampleName;
}

const isSubmitted = (id: number) => (project: SandboxProject) =>
  itemState(itemOf(project, id)) === 'submitted';

/**
 * Returns an action that sets the platform's verdict on an item, and marks what the manager has submitted as
 * handled.
 */
const setVerdict =
  (id: number, verdict: 'passed' | 'rejected', customer_content: string | null = null) =>
  (project: SandboxProject) => {
    const item = itemOf(project, id);
    const customer_operation = String(upgradeItems[id]![verdict]);
    // A falsy status stays as it is, so an item that hasn't been submitted isn't marked as
    // handled.
    Object.assign(item, { customer_operation, customer_content, status: item.status && '2' });
  };

const review = (id: number, verdict: 'passed' | 'rejected', reason?: string): Step => ({
  when: isSubmitted(id),
  act: setVerdict(id, verdict, reason),
  push: id === PROJECT_VIDEO_SIGN_AGREE ? '签约视频审核' : '升级进度更新',
});

/** Returns a step that sets the date of an item, once the manager has confirmed the item `after`. */
const setDate = (id: number, after: number, text: () => string): Step => ({
  // Offered once: after the date is set, customer_content is filled and the condition fails.
  when: (project) => isSubmitted(after)(project) && !itemOf(project, id).customer_content,
  // text is called here, so the date counts from the day of the step and not from when the module
  // was loaded.
  act: (project) => Object.assign(itemOf(project, id), { customer_content: text() }),
  push: '升级进度更新',
});

const survey = (verdict: 'passed' | 'rejected', content: string): Step => ({
  // Waits for the confirmed survey date, though the verdict goes to the result item. A rejected
  // survey can be repeated and even turned into a pass; a passed one can't be redone.
  when: (project) =>
    isSubmitted(PROJECT_CHECK_TIME)(project) && verdictOf(itemOf(project, PROJECT_CHECK_RESULT)) !== 'passed',
  act: setVerdict(PROJECT_CHECK_RESULT, verdict, content),
  push: '升级勘测结果',
});

/**
 * The build period shows the year just on its first day, because its end is formatted with
 * 'MM.DD'.
 */
const day = (offset: number, format = 'YYYY.MM.DD') => now().add(offset, 'day').format(format);

/** The platform's steps in an upgrade, by their labels in the panel beside the app. */
const platformSteps = {
  通过协议和场地证明: review(PROJECT_UPLOAD_AGREE, 'passed'),
  '退回协议：公章不清晰': review(PROJECT_UPLOAD_AGREE, 'rejected', '公章不清晰，请重新扫描后上传'),
  通过签约视频: review(PROJECT_VIDEO_SIGN_AGREE, 'passed'),
  '退回签约视频：声音不清楚': review(PROJECT_VIDEO_SIGN_AGREE, 'rejected', '声音不清楚，请重新录制'),
  约定三天后勘查: setDate(PROJECT_CHECK_TIME, PROJECT_CHECK_READY, () => `${day(3)} 10:00`),
  '勘查结果：符合施工，发施工平面图': survey('passed', '/upgrade/courts-plan.jpg'),
  '勘查结果：层高不够，不能施工': survey('rejected', '场馆层高不足7米，无法安装灯光和摄像头'),
  进入施工验收阶段: {
    // The project gets to step 1 through project/update, and the survey result must be confirmed
    // as well.
    when: (project) => project.step === 1 && isSubmitted(PROJECT_CHECK_RESULT)(project),
    act: (project) => Object.assign(project, { step: 2 }),
    push: '升级进度更新',
  },
  约定七天后施工: setDate(PROJECT_BUILD_TIME, PROJECT_BUILD_READY, () => `${day(7)} - ${day(9, 'MM.DD')}`),
  '施工完成，等馆长验收': {
    // Requiring that no verdict exists makes this a one-time step, since act sets one.
    when: (project) =>
      isSubmitted(PROJECT_BUILD_TIME)(project) && !verdictOf(itemOf(project, PROJECT_VALIDATE_AND_BUSINESS)),
    act(project) {
      setVerdict(PROJECT_VALIDATE_AND_BUSINESS, 'passed')(project);
      // Points the project at the item the manager confirms next; that confirmation moves the
      // status on to the video check.
      project.status = PROJECT_VALIDATE_AND_BUSINESS;
    },
    push: '升级进入下一步',
  },
  '通过验收视频，升级完成': {
    when: isSubmitted(PROJECT_VIDEO_CHECK),
    act(project) {
      setVerdict(PROJECT_VIDEO_CHECK, 'passed')(project);
      Object.assign(project, { step: 3, status: PROJECT_VIDEO_CHECK });
    },
    push: '升级完成',
  },
  '退回验收视频：看不到灯光': review(PROJECT_VIDEO_CHECK, 'rejected', '视频中看不到场地灯光，请重新录制'),
} satisfies Record<string, Step>;

export type PlatformStep = keyof typeof platformSteps;

/** Does the platform's step for the venue. Returns the push message that informs the manager. */
export function doPlatformStep(world: World, venueId: number, name: PlatformStep) {
  // The type can't restrict what a request sends as its step, so an unknown label is refused at
  // run time.
  const step: Step = platformSteps[name] ?? refuse('没有这一步');
  const project = projectsOf(world).get(venueId);
  const venue = world.venue(venueId);
  // The condition is tested again because the project may have changed since the panel fetched its
  // list.
  if (!project || !venue || !step.when(project)) return refuse('现在还不能进行这一步');
  step.act(project);
  // Has to follow act, which sets step to 3 when the acceptance video passes.
  if (project.step === 3) Object.assign(venue, { online_status: 14, ai_online_time: stamp() });
  return { title: step.push, message: pushMessage(world, step.push, venueId) };
}

export const upgradeSteps: Routes = {
  /** For the panel beside the app: returns the steps that the platform can do now. */
  'GET sandbox/upgrade': open(({ world, params }) => {
    // Without a project the filter drops every step, so the panel gets an empty list.
    const project = projectsOf(world).get(Number(params.stadium_id));
    return Object.entries(platformSteps)
      .filter(([, { when }]) => project && when(project))
      .map(([name]) => name);
  }),
  'POST sandbox/upgrade': open(({ world, params }) =>
    doPlatformStep(world, Number(params.stadium_id), params.step),
  ),
};
