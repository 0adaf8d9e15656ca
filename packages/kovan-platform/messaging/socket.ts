import { PlatformError } from '../error';
import { simulation } from '../simulation/record';

interface Call {
  text: string;
  resolve(value: any): void;
  reject(cause: PlatformError): void;
}

/** Milliseconds after which a call is given up, and between two attempts to mend the line. */
const [patience, shortest, longest] = [20_000, 500, 8000];

const broken = () => new PlatformError('网络异常，请稍后重试');

/**
 * A line to the stand-in of the messaging service. What was asked while it was broken is asked again once it
 * is mended: the other end knows a message that it has got already.
 */
export function createSocket() {
  const calls = new Map<number, Call>();
  let count = 0;
  let address = '';
  let greeting = '';
  let socket: WebSocket | undefined;
  let isReady = false;
  let pause = shortest;
  let next: ReturnType<typeof setTimeout> | undefined;

  function settle(number: number, use: (call: Call) => void) {
    const call = calls.get(number);
    calls.delete(number);
    if (call) use(call);
  }

  function connect(wasOpen = false) {
    clearTimeout(next);
    const own = new WebSocket(address);
    socket = own;
    own.onopen = () => own.send(greeting);
    own.onmessage = ({ data }) => {
      if (own !== socket) return;
      const { number, value, error, event } = JSON.parse(data);
      if (event) return simulation.emit(`messaging.${event}`, value);
      // The greeting was heard.
      if (!number) {
        isReady = true;
        pause = shortest;
        for (const { text } of calls.values()) own.send(text);
        if (wasOpen) simulation.emit('messaging.return');
        return;
      }
      settle(number, (call) => (error ? call.reject(new PlatformError(error)) : call.resolve(value)));
    };
    own.onclose = () => {
      if (own !== socket) return;
      const mended = wasOpen || isReady;
      isReady = false;
      next = setTimeout(() => connect(mended), pause);
      pause = Math.min(pause * 2, longest);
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
      for (const number of [...calls.keys()]) settle(number, (call) => call.reject(broken()));
      old?.close();
    },
    call<T>(operation: string, ...args: unknown[]): Promise<T> {
      if (!socket) return Promise.reject(new PlatformError('聊天未登录'));
      const number = ++count;
      const text = JSON.stringify({ number, operation, args });
      const answer = new Promise<T>((resolve, reject) => {
        const timer = setTimeout(() => settle(number, (call) => call.reject(broken())), patience);
        const done =
          <Value>(use: (value: Value) => void) =>
          (value: Value) => {
            clearTimeout(timer);
            use(value);
          };
        calls.set(number, { text, resolve: done(resolve), reject: done(reject) });
      });
      if (isReady) socket.send(text);
      return answer;
    },
  };
}
