import { RootOverlay } from 'kovan-component/overlay';
import { observable } from 'mobx';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { IntroModal } from './IntroModal';
import { DEFAULT_GROUP, groupMap, type IntroStepRecord, stepsOf } from './registry';

export interface ControllerStep {
  /** Number of the step, counting from 1. */
  currentStep: number;
  stepLength: number;
  manage: IntroManage;
}

export interface IntroOptions {
  group?: string;
  /** Index of the first step, counting from 0. */
  startIndex?: number;
  /** Continues with the first step after the last one, and goes back from the first step to the last one. */
  loop?: boolean;
  /** Moves on automatically, and ignores taps on the dimmed area. */
  autoPlay?: boolean;
  /** Milliseconds per step, with `autoPlay`. */
  autoPlayDuration?: number;
  /**
   * Whether a tour without tips, or with `autoPlay`, ends after the last step. A tap on the last tip ends the
   * tour even if this is false. Has no effect if `loop` is true.
   */
  canStop?: boolean;
  /** Called before the tour starts. The tour then waits until `go` is called. */
  startCheck?: (go: () => void) => unknown;
  /** Renders the bar for moving through the tour. */
  controller?: (step: ControllerStep) => ReactNode;
  /** Called when a step is shown. `index` counts from 0. */
  onProgress?: (progress: {
    index: number;
    total: number;
    currentStep: IntroStepRecord;
    manage: IntroManage;
  }) => unknown;
  /**
   * Called when the tour ends. `index` is the step at which it ended, counting from 1; `isShown` is false if
   * that step wasn't visible yet. `isInterrupted` is true if something other than the user ended the tour.
   */
  onStop?: (end: { index: number; total: number; isShown: boolean; isInterrupted: boolean }) => unknown;
  /** Whether the steps have tips. If not, a tap on the dimmed area shows the next step. */
  showContent?: boolean;
  /** If false, hides the tips. The tour otherwise behaves as if they were visible. */
  showTooltip?: boolean;
  /** Shows the next step when the tip is tapped. */
  contentTouchable?: boolean;
  showStepNumber?: boolean;
  /** If true, taps on the highlighted control are ignored, despite the option's name. */
  touchable?: boolean;
  /** Ends the tour when the dimmed area is tapped, if the steps have tips. */
  maskClosable?: boolean;
  maskStyle?: StyleProp<ViewStyle>;
  onTipPress?: () => unknown;
  /**
   * Called when the highlighted control is tapped. The tour then behaves as if the dimmed area had been
   * tapped: if it has no tips, it moves on; otherwise, it ends if `maskClosable` is true.
   */
  onContentPress?: () => unknown;
  /** Renders something else instead of the tip. */
  contentRender?: (content: ReactNode, currentStep: number) => ReactNode;
  /** Wraps the whole overlay. */
  wrapper?: (manage: IntroManage, overlay: ReactNode) => ReactNode;
}

const defaultOptions = {
  group: DEFAULT_GROUP,
  autoPlayDuration: 3000,
  showContent: true,
  showTooltip: true,
  contentTouchable: true,
  showStepNumber: true,
  maskClosable: true,
};

const atOnce = (go: () => void) => go();

/** A tour through the steps that `Intro` had registered for `group` when the tour was created. */
export class IntroManage {
  opts: IntroOptions & typeof defaultOptions;
  readonly groupName: string;
  readonly loop: boolean;
  readonly stepArr: number[];
  /** Index of the current step, counting from 0. */
  @observable accessor index: number;
  /** True once the overlay may start looking for the controls of the step. */
  isStepReady = false;
  /** True once the controls of the step have been found. */
  @observable accessor isShown = false;
  /** True once the tip may be shown. */
  @observable accessor hasTip = false;
  /** True once any step has been shown. From then on the back key ends the tour, even between two steps. */
  hasBegun = false;
  /** True once a looping tour has passed its last step. */
  @observable accessor hasLooped = false;
  #overlay: RootOverlay | undefined;
  /** Counts the steps that have started. Also changes if the same step is shown again. */
  @observable accessor stepStarts = 0;
  #run = 0;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: IntroOptions = {}) {
    this.opts = { ...defaultOptions, ...options };
    this.groupName = this.opts.group;
    this.loop = Boolean(options.loop);
    this.stepArr = stepsOf(this.groupName);
    this.index = options.startIndex ?? 0;
  }

  get stepLength(): number {
    return this.stepArr.length;
  }

  /** The controls that the current step highlights, as last rendered. */
  get records(): IntroStepRecord[] {
    return (groupMap[this.groupName]?.[this.stepArr[this.index]!] ?? []).filter(Boolean);
  }

  isShowing = () => this.#overlay !== undefined;

  /**
   * Starts the tour, unless it has no steps. If `startCheck` calls `go` only after `stop`, the call is
   * ignored.
   */
  start = () => {
    if (!this.stepLength) return;
    const run = ++this.#run;
    const go = () => {
      if (run !== this.#run) return;
      this.#overlay ??= new RootOverlay(<IntroModal manage={this} />);
      this.toStep(this.index);
    };
    if (this.opts.startCheck) this.opts.startCheck(go);
    else go();
  };

  stop = () => this.#end(false);
  /** Ends the tour because something else has taken over the screen, or a highlighted control has gone. */
  interrupt = () => this.#end(true);

  #end(isInterrupted: boolean) {
    this.#run++;
    clearTimeout(this.#timer);
    this.#overlay?.destroy();
    this.#overlay = undefined;
    const end = { index: this.index + 1, total: this.stepLength, isShown: this.isShown, isInterrupted };
    this.index = 0;
    this.isShown = this.hasLooped = this.hasBegun = false;
    this.opts.onStop?.(end);
  }

  toStep = (index: number) => {
    if (!this.#overlay || this.stepArr[index] === undefined) return;
    this.index = index;
    this.#resetStep(false);
    const { records } = this;
    const { delay = 0, checkFn = atOnce } = records[0] ?? {};
    const markReady = this.#ifSameStep(() => {
      this.isStepReady = true;
    });
    const check = this.#ifSameStep(() => checkFn(markReady, markReady));
    clearTimeout(this.#timer);
    for (const { callback } of records) callback?.(this);
    if (delay) setTimeout(check, delay);
    else check();
  };

  #resetStep(isStepReady: boolean) {
    this.isShown = this.hasTip = false;
    this.isStepReady = isStepReady;
    this.stepStarts++;
  }

  /** Returns a callback that calls `act`, unless the tour has moved on or ended. */
  #ifSameStep(act: () => void) {
    const { stepStarts } = this;
    return () => {
      if (this.#overlay && stepStarts === this.stepStarts) act();
    };
  }

  /** Shows the next step. If there is none and `stopAtEnd` is true, ends the tour. */
  next = (stopAtEnd = false) => {
    if (!this.#overlay) return;
    const isLast = this.index >= this.stepLength - 1;
    if (!isLast) this.toStep(this.index + 1);
    else if (this.loop) {
      this.hasLooped = true;
      this.toStep(0);
    } else if (stopAtEnd) this.stop();
  };

  prev = () => {
    if (this.index > 0) this.toStep(this.index - 1);
    else if (this.loop) this.toStep(this.stepLength - 1);
  };

  /** Changes the options, except for `group`, `startIndex` and `loop`, which are fixed. */
  updateOptions(options: IntroOptions = {}) {
    Object.assign(this.opts, options);
  }

  /** Called when the overlay has found the controls of the step. */
  show = () => {
    const { index, stepLength: total, opts, records } = this;
    const currentStep = records[0] ?? {};
    const { checkFn = atOnce, callbackAfter } = currentStep;
    this.isShown = this.hasBegun = true;
    const showTip = this.#ifSameStep(() => {
      this.hasTip = true;
      callbackAfter?.(this);
    });
    const retry = this.#ifSameStep(() => {
      callbackAfter?.(this);
      this.#resetStep(true);
    });
    opts.onProgress?.({ index, total, currentStep, manage: this });
    clearTimeout(this.#timer);
    if (opts.autoPlay)
      this.#timer = setTimeout(
        () => this.next(opts.canStop),
        opts.autoPlayDuration || defaultOptions.autoPlayDuration,
      );
    checkFn(showTip, retry);
  };
}
