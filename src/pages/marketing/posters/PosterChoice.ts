import { Failure } from 'kovan-util/failure';
import { actionBound, observable, observableRef, runInAction } from 'mobx';
import { marketingService, type PosterTemplate } from '@/stores/marketing/marketingService';

/** Poster categories, one per tab. */
export const categories = [
  { label: '招募球友', category_id: 2 },
  { label: '招募会员', category_id: 3 },
  { label: '俱乐部推广', category_id: 1 },
  { label: '形象海报', category_id: 4 },
];

interface PostersResponse {
  posters: PosterTemplate[];
  failure?: Failure;
}

/** The posters of each tab, and the chosen one. Only one poster is chosen across all tabs. */
export class PosterChoice {
  /** Index of the visible tab. */
  @observable accessor selectedPage = 0;
  @observableRef accessor chosen: { poster: PosterTemplate; tab: number } | undefined;
  readonly #templates = observable.map<number, PostersResponse>({}, { deep: false });

  /** If `isAI` is set, the posters are those for AI venues, which form a single list without tabs. */
  constructor(
    readonly stadium_id: number,
    readonly isAI = false,
  ) {}

  /** Response for the visible tab, or `undefined` while it is loading. */
  get response(): PostersResponse | undefined {
    return this.#templates.get(this.selectedPage);
  }

  /** Id of the chosen poster, or 0 if there is none. */
  get selectedTemplate(): number {
    return Math.max(0, Number(this.chosen?.poster.poster_id) || 0);
  }

  readonly choose = (poster: PosterTemplate) =>
    runInAction(() => {
      this.chosen = { poster, tab: this.selectedPage };
    });

  /** Shows a tab and loads its posters. Requests them again if the previous response was empty or failed. */
  @actionBound async show(tab: number) {
    this.selectedPage = tab;
    const hasPosters = () => Boolean(this.#templates.get(tab)?.posters.length);
    if (hasPosters()) return;
    this.#templates.delete(tab);
    const request = this.isAI ? marketingService.getAIPosters : marketingService.getPosters;
    const params = { stadium_id: this.stadium_id, category_id: categories[tab].category_id };
    const response: PostersResponse = await request(params).then(
      ({ data }) => ({ posters: data ?? [] }),
      (cause) => ({ posters: [], failure: Failure.from(cause) }),
    );
    runInAction(() => {
      if (hasPosters()) return;
      this.#templates.set(tab, response);
      const [poster] = response.posters;
      // Choose the tab's first poster. If the manager has opened another tab meanwhile, do so only if no
      // poster is chosen yet.
      if (poster && (tab === this.selectedPage || !this.chosen)) this.chosen = { poster, tab };
    });
  }
}
