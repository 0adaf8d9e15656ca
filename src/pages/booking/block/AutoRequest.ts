import { reaction } from 'mobx';

/**
 * Sends a request again whenever its input changes. Only one runs at a time: if the input changes in the
 * meantime, the next request follows when the current one ends.
 */
export class AutoRequest {
  #lastInput: string | undefined;
  #isRunning = false;
  #stop: (() => void) | undefined;

  constructor(
    /** Returns the request's input as a string, or `undefined` while there is nothing to request. */
    private readonly getInput: () => string | undefined,
    /**
     * Sends the request and handles its failure. If `isCurrent()` is false, the input has changed in the
     * meantime or `stop` was called, and the response must be ignored.
     */
    private readonly request: (isCurrent: () => boolean) => Promise<unknown>,
  ) {}

  /** Starts to watch the input. Sends no request for its current value, only when it changes. */
  start() {
    this.#lastInput = this.getInput();
    this.#stop = reaction(this.getInput, () => this.#requestIfChanged());
  }

  stop() {
    this.#stop?.();
    this.#stop = undefined;
  }

  requestAgain() {
    this.#lastInput = undefined;
    this.#requestIfChanged();
  }

  async #requestIfChanged() {
    const input = this.getInput();
    if (!this.#stop || this.#isRunning || input === undefined || input === this.#lastInput) return;
    this.#lastInput = input;
    this.#isRunning = true;
    const isCurrent = () => Boolean(this.#stop) && this.getInput() === input;
    await this.request(isCurrent);
    this.#isRunning = false;
    // If the response was ignored, forget its input, so that the request is sent again if the input changes
    // back.
    if (!isCurrent()) this.#lastInput = undefined;
    this.#requestIfChanged();
  }
}
