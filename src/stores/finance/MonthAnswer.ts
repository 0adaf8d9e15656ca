import { defaultLoadingText, openLoading, toastClose, toastFail, toasts } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { action, observableRef } from 'mobx';

export const noMonthsText = '网络开小差了，请稍后再试';

/** Under a loading toast that lets the manager go on to another month. */
export function underLoading<T>(answer: Promise<T>): Promise<T> {
  openLoading(defaultLoadingText, answer, 15, false);
  return answer.finally(() => toasts.loading?.owner === answer && toastClose());
}

interface Source<Question, Data> {
  /** Sees to it that the month list is there. */
  months: () => Promise<unknown>;
  question: () => Question;
  request: (question: Question) => Promise<{ data: Data | null }>;
  onAnswer?: () => void;
}

interface Held<Data> {
  asked?: string;
  data?: Data | null;
  failure?: Failure;
  waitsFor?: 'months' | 'answer';
}

/** Figures of months that are picked from the month list. They show only under the question that they answer. */
export class MonthAnswer<Question extends { stadium_id: number }, Data> {
  @observableRef private accessor held: Held<Data> = {};
  #turn = 0;

  constructor(private readonly source: Source<Question, Data>) {}

  /** Nothing while it isn't known, null where the server had none. A reload leaves it standing. */
  get data() {
    return this.#current.data;
  }
  get failure() {
    return this.#current.failure;
  }
  get loading() {
    return Boolean(this.#current.waitsFor);
  }
  /** The present question has not been asked yet. */
  get isDue() {
    const { asked, waitsFor } = this.held;
    return this.source.question().stadium_id > 0 && waitsFor !== 'months' && asked !== this.#question;
  }

  /** Supersedes what is still under way, tells its failure and never rejects. */
  async load() {
    const { months, question, request, onAnswer } = this.source;
    const turn = ++this.#turn;
    this.#note({ waitsFor: 'months' });
    try {
      await months();
    } catch {
      if (turn === this.#turn) this.#note({ failure: new Failure(noMonthsText) });
      return;
    }
    if (turn !== this.#turn) return;
    this.#note({ waitsFor: 'answer' });
    const stands = () => turn === this.#turn && this.held.asked === this.#question;
    try {
      const { data } = await underLoading(request(question()));
      if (!stands()) return;
      this.#note({ data: data ?? null });
      onAnswer?.();
    } catch (cause) {
      if (!stands()) return;
      const failure = Failure.from(cause);
      toastFail(failure.message);
      this.#note({ failure });
    } finally {
      // An answer that was dropped must be asked for again, should its question return.
      if (turn === this.#turn && this.held.waitsFor) this.clear();
    }
  }

  /** Until the next answer comes. */
  replace(data: Data) {
    this.#hold({ ...this.held, data });
  }

  clear() {
    this.#turn++;
    this.#hold({});
  }

  get #question() {
    return JSON.stringify(this.source.question());
  }
  get #current(): Held<Data> {
    return this.held.asked === this.#question ? this.held : {};
  }
  #note(news: Held<Data>) {
    this.#hold({ asked: this.#question, data: this.data, ...news });
  }
  #hold = action((held: Held<Data>) => {
    this.held = held;
  });
}
