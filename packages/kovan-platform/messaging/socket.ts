import { PlatformError } from '../error';
import { simulation } from '../simulation/record';

interface Call {
  text: string;
  resolve(value: any): void;
  reject(cause: PlatformError): void;
}

/** Timeout of a call, and shortest and longest pause before reconnecting, in milliseconds. */
const [callTimeout, minPause, maxPause] = [20_000, 500, 8000];

const connectionFailure = () => new PlatformError('网络异常，请稍后重试');

/**
 * Creates a connection to the simulated messaging server. After reconnecting, it resends all calls that are
 * still waiting for a response; the server recognises messages that it already has.
 */
export function createSocket() {
  const calls = new Map<number, Call>();
  let count = 0;
  let address = '';
  let greeting = '';
  let socket: WebSocket | undefined;
  let isReady = false;
  let pause = minPause;
  let next: ReturnType<typeof setTimeout> | undefined;

  function settle(number: number, use: (call: Call) => void) {
    const call = calls.get(number);
    calls.delete(number);
    if (call) use(call);
  }

  function connect(wasOpen = false) {
    clearTimeout(next);
    const connection = new WebSocket(address);
    socket = connection;
    connection.onopen = () => connection.send(greeting);
    connection.onmessage = ({ data }) => {
      if (connection !== socket) return;
      const { number, value, error, event } = JSON.parse(data);
      if (event) return simulation.emit(`messaging.${event}`, value);
      // A response without a `number` confirms the greeting, so the connection is ready.
      if (!number) {
        isReady = true;
        pause = minPause;
        for (const { text } of calls.values()) connection.send(text);
        if (wasOpen) simulation.emit('messaging.return');
        return;
      }
      settle(number, (call) => (error ? call.reject(new PlatformError(error)) : call.resolve(value)));
    };
    connection.onclose = () => {
      if (connection !== socket) return;
      const hadConnection = wasOpen || isReady;
      isReady = false;
      next = setTimeout(() => connect(hadConnection), pause);
      pause = Math.min(pause * 2, maxPause);
    };
  }

  return {
    open(server: string, hello: object) {
      const [nextAddress, nextGreeting] = [server.replace(/^http/, 'ws'), JSON.stringify(hello)];
      if (socket && address === nextAddress && greeting === nextGreeting) return;
      this.close();
      [address, greeting] = [nextAddress, nextGreeting];
      connect();
    },
    close() {
      clearTimeout(next);
      const old = socket;
      socket = undefined;
      isReady = false;
      for (const number of [...calls.keys()]) settle(number, (call) => call.reject(connectionFailure()));
      old?.close();
    },
    call<T>(operation: string, ...args: unknown[]): Promise<T> {
      if (!socket) return Promise.reject(new PlatformError('聊天未登录'));
      const number = ++count;
      const text = JSON.stringify({ number, operation, args });
      const response = new Promise<T>((resolve, reject) => {
        const timer = setTimeout(
          () => settle(number, (call) => call.reject(connectionFailure())),
          callTimeout,
        );
        const done =
          <Value>(use: (value: Value) => void) =>
          (value: Value) => {
            clearTimeout(timer);
            use(value);
          };
        calls.set(number, { text, resolve: done(resolve), reject: done(reject) });
      });
      if (isReady) socket.send(text);
      return response;
    },
  };
}
