import { simulation } from '../simulation/record';

/**
 * Receives push messages sent from the sandbox's page. On a phone, the app doesn't run in a frame on that
 * page, so the messages arrive through a WebSocket.
 */
export function openPushSocket(server: string) {
  const line = new WebSocket(`${server.replace('http', 'ws')}/push`);
  line.onmessage = ({ data }) => {
    const { event, message } = JSON.parse(data);
    simulation.emit(event, message);
  };
  line.onclose = () => setTimeout(openPushSocket, 3000, server);
}
