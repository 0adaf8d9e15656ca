import { simulation } from '../simulation/record';

/**
 * Receives the push messages that a developer sends with the panel on the sandbox's page. In a browser, the
 * app runs in a frame on that page and gets them from there; on a phone, they arrive through this WebSocket.
 */
export function openPushSocket(server: string) {
  const line = new WebSocket(`${server.replace('http', 'ws')}/push`);
  line.onmessage = ({ data }) => {
    const { event, message } = JSON.parse(data);
    simulation.emit(event, message);
  };
  line.onclose = () => setTimeout(openPushSocket, 3000, server);
}
