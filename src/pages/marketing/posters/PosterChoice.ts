import { Failure } from 'kovan-util/failure';
import { actionBound, observable, observableRef, runInAction } from 'mobx';
import { marketingService, type PosterTemplate } from '@/stores/marketing/marketingService';

/** A tab each. */
export const categories = [
  { label: '招募球友', category_id: 2 },
  { label: '招募会员', category_id: 3 },
  { label: '俱乐部推广', category_id: 1 },
  { label: '形象海报', category_id: 4 },
];

interface Answer {
  posters: PosterTemplate[];
  failure?: Failure;
}

/** The posters of each tab, and the one that is chosen among all of them. */
export class PosterChoice {
  /** The tab that shows. */
  @observable accessor selectedPage = 0;
  @observableRef accessor chosen: { poster: PosterTemplate; tab: number } | undefined;
  readonly #templates = observable.map<number, Answer>({}, { deep: false });

  /** `isAI`: the posters for AI venues, which are one list. */
  constructor(
    readonly stadium_id: number,
    readonly isAI = false,
  ) {}

  /** Of the tab that shows; nothing while it is on its way. */
  get answer(): Answer | undefined {
    return this.#templates.get(this.selectedPage);
  }

  /** Its id, 0 for none. */
  get selectedTemplate(): number {
    return Math.max(0, Number(this.chosen?.poster.poster_id) || 0);
  }

  readonly choose = (poster: PosterTemplate) =>
    runInAction(() => {
      this.chosen = { poster, tab: this.selectedPage };
    });

  /** A list that came empty, or not at all, is asked for again. */
  @actionBound async show(tab: number) {
    this.selectedPage = tab;
    const isFilled = () => Boolean(this.#templates.get(tab)?.posters.length);
    if (isFilled()) return;
    this.#templates.delete(tab);
    const ask = this.isAI ? marketingService.getAIPosters : marketingService.getPosters;
    const question = { stadium_id: this.stadium_id, category_id: categories[tab].category_id };
    const answer: Answer = await ask(question).then(
      ({ data }) => ({ posters: data ?? [] }),
      (cause) => ({ posters: [], failure: Failure.from(cause) }),
    );
    runInAction(() => {
      if (isFilled()) return;
      this.#templates.set(tab, answer);
      const [poster] = answer.posters;
      // One that comes late doesn't replace what was chosen on another tab meanwhile.
      if (poster && (tab === this.selectedPage || !this.chosen)) this.chosen = { poster, tab };
    });
  }
}
