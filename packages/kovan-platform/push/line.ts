import { simulation } from '../simulation/record';

/** A phone has no page around it: whoever delivers a message there, delivers it here too. */
export function openLine(server: string) {
  const line = new WebSocket(`${server.replace('http', 'ws')}/push`);
  line.onmessage = ({ data }) => {
    const { event, message } = JSON.parse(data);
    simulation.emit(event, message);
  };
  line.onclose = () => setTimeout(openLine, 3000, server);
}
