import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { isZero } from 'kovan-util/date';
import { computed, observableRef, runInAction } from 'mobx';
import {
  type AIProject,
  PROJECT_BUILD_TIME,
  PROJECT_CHECK_RESULT,
  PROJECT_VALIDATE_AND_BUSINESS,
  PROJECT_VIDEO_CHECK,
  projectService,
} from './projectService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumAIProject: StadiumAIProjectStore;
  }
}

/** The project that makes the current venue an AI venue. */
export class StadiumAIProjectStore extends Base {
  /** Empty until it has loaded, and where the venue has none. */
  @observableRef accessor item: Partial<AIProject> = {};

  @computed get isCompleteUpgrade(): boolean {
    return Number(this.item.step) === 3;
  }

  /** Of the site survey: with the result "2" the site suits. */
  @computed get checkResult() {
    return this.item.items?.find(({ id }) => Number(id) === PROJECT_CHECK_RESULT);
  }

  /** The equipment is being built in, or waits for its acceptance. */
  @computed get isInstalling(): boolean {
    return [PROJECT_BUILD_TIME, PROJECT_VALIDATE_AND_BUSINESS].includes(Number(this.item.status));
  }

  /** Never fails: without an answer the project stays as it was, and an empty one is answered. */
  async fetchItems(): Promise<Partial<AIProject>> {
    const { venue } = currentScope();
    if (!venue) {
      this.reset();
      return {};
    }
    try {
      const { data } = await inScope(projectService.getItems(venue));
      this.#set(data ?? {});
      return this.item;
    } catch {
      return {};
    }
  }

  /** When the app comes back to the foreground: an upgrade that is over doesn't change any more. */
  refreshWith() {
    const { stadium, homeTab } = this.rootStore;
    const isRead = !isZero(stadium.info.detail?.ai_check_read_time);
    const isOver = this.isCompleteUpgrade && Number(this.item.status) === PROJECT_VIDEO_CHECK;
    if (!isRead && !isOver && homeTab.getCurrentRouteName()) this.fetchItems();
  }

  #set(project: Partial<AIProject>) {
    runInAction(() => {
      this.item = project;
    });
  }

  reset() {
    this.#set({});
  }

  resetVenue() {
    this.reset();
  }
}
