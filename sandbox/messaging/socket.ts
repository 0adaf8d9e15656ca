import type { World } from '../world';
import { hub } from './hub';

/**
 * Returns a stand-in for the class `WebSocket` that reaches the sandbox's messaging service without a
 * network.
 */
export const webSocketClass = (world: World) =>
  class {
    onopen?: () => void;
    onclose?: () => void;
    onmessage?: (message: { data: string }) => void;
    readonly #connection = hub(world).connect(
      (data) => queueMicrotask(() => this.onmessage?.({ data })),
      () => this.onclose?.(),
    );

    constructor() {
      queueMicrotask(() => this.onopen?.());
    }
    send(text: string) {
      this.#connection.take(text);
    }
    close() {
      this.#connection.leave();
      queueMicrotask(() => this.onclose?.());
    }
  };
