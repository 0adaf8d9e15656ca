import type { World } from '../world';
import { hub } from './hub';

/** A line to the messaging service for programs that have no network: the class stands in for `WebSocket`. */
export const socketOf = (world: World) =>
  class {
    onopen?: () => void;
    onclose?: () => void;
    onmessage?: (message: { data: string }) => void;
    readonly #line = hub(world).connect(
      (data) => queueMicrotask(() => this.onmessage?.({ data })),
      () => this.onclose?.(),
    );

    constructor() {
      queueMicrotask(() => this.onopen?.());
    }
    send(text: string) {
      this.#line.take(text);
    }
    close() {
      this.#line.leave();
      queueMicrotask(() => this.onclose?.());
    }
  };
