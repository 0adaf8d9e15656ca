import { createServer, type IncomingMessage } from 'node:http';
import { setTimeout } from 'node:timers/promises';
import { type WebSocket, WebSocketServer } from 'ws';
import { createSandbox } from '.';
import { openNextShares } from './data/redPackets';
import { hub } from './messaging/hub';
import { page } from './page';
import { svgToPng } from './phonePictures';

async function bodyOf(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  return Buffer.concat(chunks);
}

/**
 * Returns how long to delay a reply, in milliseconds: real equipment has to move first, and the door takes
 * longest.
 */
const replyDelay = (path: string) =>
  path.includes('/local/gate-') ? 2500 : path.includes('/local/') ? 900 : 0;

/** Serves the sandbox on a port, for a browser or for phones in the same network. */
export function serve(port: number, appUrl: string) {
  const sandbox = createSandbox();
  setInterval(() => openNextShares(sandbox.world), 3000).unref();
  const server = createServer(async (request, response) => {
    try {
      if (request.url === '/') {
        response.setHeader('Content-Type', 'text/html; charset=utf-8');
        return response.end(page(appUrl));
      }
      const body = request.method === 'GET' ? undefined : new Uint8Array(await bodyOf(request));
      if (request.method === 'POST') await setTimeout(replyDelay(request.url ?? ''));
      const reply = await sandbox.fetch(
        new Request(`http://${request.headers.host}${request.url}`, {
          method: request.method,
          headers: request.headers as Record<string, string>,
          body: body?.length ? body : undefined,
        }),
      );
      const finalReply = await svgToPng(reply, request.headers.accept);
      response.writeHead(finalReply.status, Object.fromEntries(finalReply.headers));
      response.end(new Uint8Array(await finalReply.arrayBuffer()));
    } catch (cause) {
      console.error(request.method, request.url, cause);
      response.writeHead(500).end();
    }
  });
  const socketServer = new WebSocketServer({ server });
  const phones = new Set<WebSocket>();
  socketServer.on('connection', (socket, { url }) => {
    // Forward push messages from the panels beside the app to all connected phones.
    if (url === '/push') {
      phones.add(socket);
      socket.on('message', (text) => {
        for (const phone of phones) if (phone !== socket) phone.send(String(text));
      });
      return socket.on('close', () => phones.delete(socket));
    }
    const connection = hub(sandbox.world).connect(
      (text) => socket.send(text),
      () => socket.close(),
    );
    socket.on('message', (text) => {
      try {
        connection.take(String(text));
      } catch (cause) {
        console.error(url, cause);
      }
    });
    socket.on('close', connection.leave);
  });
  return new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, resolve);
  });
}
