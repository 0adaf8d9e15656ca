import { RootOverlay } from 'kovan-component/overlay';
import { observable } from 'mobx';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { IntroModal } from './IntroModal';
import { DEFAULT_GROUP, groupMap, type IntroStepRecord, stepsOf } from './registry';

export interface ControllerStep {
  /** From 1 on. */
  currentStep: number;
  stepLength: number;
  manage: IntroManage;
}

export interface IntroOptions {
  group?: string;
  /** The place of the first step, from 0 on. */
  startIndex?: number;
  /** Goes round at both ends. */
  loop?: boolean;
  /** Goes on by itself, and takes no taps. */
  autoPlay?: boolean;
  /** In milliseconds. */
  autoPlayDuration?: number;
  /** A step on from the last one ends the tour. */
  canStop?: boolean;
  /** The tour begins when it calls `go`. */
  startCheck?: (go: () => void) => unknown;
  /** Draws the bar that moves the tour. */
  controller?: (step: ControllerStep) => ReactNode;
  /** A step shows; `index` counts from 0. */
  onProgress?: (progress: {
    index: number;
    total: number;
    currentStep: IntroStepRecord;
    manage: IntroManage;
  }) => unknown;
  /**
   * `index` is the step at which it ended, from 1 on. Who ended it may not have seen that one, and `isCut` says that
   * nobody did: something else came between.
   */
  onStop?: (end: { index: number; total: number; isShown: boolean; isCut: boolean }) => unknown;
  /** Whether there are tips. */
  showContent?: boolean;
  /** Whether the tips can be seen. */
  showTooltip?: boolean;
  /** A tap on the tip goes on. */
  contentTouchable?: boolean;
  showStepNumber?: boolean;
  /** What is lit hears no taps. */
  touchable?: boolean;
  /** A tap beside the tip ends the tour. */
  maskClosable?: boolean;
  maskStyle?: StyleProp<ViewStyle>;
  onTipPress?: () => unknown;
  /** A tap on what is lit; then the tour ends, or goes on where it has no tips. */
  onContentPress?: () => unknown;
  /** In place of the tip. */
  contentRender?: (content: ReactNode, currentStep: number) => ReactNode;
  /** Around the whole overlay. */
  wrapper?: (manage: IntroManage, overlay: ReactNode) => ReactNode;
}

const usual = {
  group: DEFAULT_GROUP,
  autoPlayDuration: 3000,
  showContent: true,
  showTooltip: true,
  contentTouchable: true,
  showStepNumber: true,
  maskClosable: true,
};

const atOnce = (go: () => void) => go();

/** A tour over the controls that `Intro` has registered for a group. It knows those that are there when it is made. */
export class IntroManage {
  opts: IntroOptions & typeof usual;
  readonly groupName: string;
  readonly loop: boolean;
  readonly stepArr: number[];
  /** The place of the step that shows, from 0 on. */
  @observable accessor index: number;
  /** The controls of that step may be looked for. */
  isDue = false;
  /** They have been found. */
  @observable accessor isShown = false;
  /** Their tip may be read. */
  @observable accessor hasTip = false;
  /** One of its steps has shown: from then on the back key is the tour's, also between two steps. */
  hasBegun = false;
  /** A looping tour has passed its last step. */
  @observable accessor hasComeRound = false;
  #overlay: RootOverlay | undefined;
  /** Counts the steps that were asked for: one may be shown again. */
  @observable accessor turn = 0;
  #run = 0;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: IntroOptions = {}) {
    this.opts = { ...usual, ...options };
    this.groupName = this.opts.group;
    this.loop = Boolean(options.loop);
    this.stepArr = stepsOf(this.groupName);
    this.index = options.startIndex ?? 0;
  }

  get stepLength(): number {
    return this.stepArr.length;
  }

  /** The latest form of what the present step lights. */
  get records(): IntroStepRecord[] {
    return (groupMap[this.groupName]?.[this.stepArr[this.index]!] ?? []).filter(Boolean);
  }

  isShowing = () => this.#overlay !== undefined;

  /** Nothing happens where there is nothing to light. An answer of `startCheck` that comes after a `stop` is void. */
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
  /** Something else has taken the screen, or what was lit has gone. */
  cut = () => this.#end(true);

  #end(isCut: boolean) {
    this.#run++;
    clearTimeout(this.#timer);
    this.#overlay?.destroy();
    this.#overlay = undefined;
    const end = { index: this.index + 1, total: this.stepLength, isShown: this.isShown, isCut };
    this.index = 0;
    this.isShown = this.hasComeRound = this.hasBegun = false;
    this.opts.onStop?.(end);
  }

  toStep = (index: number) => {
    if (!this.#overlay || this.stepArr[index] === undefined) return;
    this.index = index;
    this.#begin(false);
    const { records } = this;
    const { delay = 0, checkFn = atOnce } = records[0] ?? {};
    const look = this.#inStep(() => {
      this.isDue = true;
    });
    const check = this.#inStep(() => checkFn(look, look));
    clearTimeout(this.#timer);
    for (const { callback } of records) callback?.(this);
    if (delay) setTimeout(check, delay);
    else check();
  };

  #begin(isDue: boolean) {
    this.isShown = this.hasTip = false;
    this.isDue = isDue;
    this.turn++;
  }

  /** What comes after the tour has gone on is void. */
  #inStep(act: () => void) {
    const { turn } = this;
    return () => {
      if (this.#overlay && turn === this.turn) act();
    };
  }

  /** With `stopAtEnd` a step on from the last one ends the tour. */
  next = (stopAtEnd = false) => {
    if (!this.#overlay) return;
    const isLast = this.index >= this.stepLength - 1;
    if (!isLast) this.toStep(this.index + 1);
    else if (this.loop) {
      this.hasComeRound = true;
      this.toStep(0);
    } else if (stopAtEnd) this.stop();
  };

  prev = () => {
    if (this.index > 0) this.toStep(this.index - 1);
    else if (this.loop) this.toStep(this.stepLength - 1);
  };

  /** Its group, its first step and whether it goes round stay as they were. */
  updateOptions(options: IntroOptions = {}) {
    Object.assign(this.opts, options);
  }

  /** The overlay has found the controls of the step. */
  show = () => {
    const { index, stepLength: total, opts, records } = this;
    const currentStep = records[0] ?? {};
    const { checkFn = atOnce, callbackAfter } = currentStep;
    this.isShown = this.hasBegun = true;
    const tell = this.#inStep(() => {
      this.hasTip = true;
      callbackAfter?.(this);
    });
    const lookAgain = this.#inStep(() => {
      callbackAfter?.(this);
      this.#begin(true);
    });
    opts.onProgress?.({ index, total, currentStep, manage: this });
    clearTimeout(this.#timer);
    if (opts.autoPlay)
      this.#timer = setTimeout(
        () => this.next(opts.canStop),
        opts.autoPlayDuration || usual.autoPlayDuration,
      );
    checkFn(tell, lookAgain);
  };
}
