import { reaction } from 'mobx';

/**
 * Keeps an answer in step with a question that changes, one request at a time: what has changed meanwhile is
 * asked when the request ends.
 */
export class Follower {
  #asked: string | undefined;
  #isRunning = false;
  #stop: (() => void) | undefined;

  constructor(
    /** Nothing while there is nothing to ask. */
    private readonly question: () => string | undefined,
    /** Deals with its own failure. Its answer counts if the question still `stands`. */
    private readonly request: (stands: () => boolean) => Promise<unknown>,
  ) {}

  /** What is asked at this moment counts as answered. */
  start() {
    this.#asked = this.question();
    this.#stop = reaction(this.question, () => this.#follow());
  }

  stop() {
    this.#stop?.();
    this.#stop = undefined;
  }

  askAgain() {
    this.#asked = undefined;
    this.#follow();
  }

  async #follow() {
    const question = this.question();
    if (!this.#stop || this.#isRunning || question === undefined || question === this.#asked) return;
    this.#asked = question;
    this.#isRunning = true;
    const stands = () => Boolean(this.#stop) && this.question() === question;
    await this.request(stands);
    this.#isRunning = false;
    // A dropped answer is needed anew if its question comes back.
    if (!stands()) this.#asked = undefined;
    this.#follow();
  }
}
