import { randomUUID } from 'node:crypto';
import type { Server, ServerResponse } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';
import type { Customer } from './customer.ts';

// Hub that announces purchases of the streaming service: one message for each, in the format of its protocol.

export const HUB = '/api/notification-hub';
const END = '\x1e';

interface Listener {
  customer: Customer;
  line: string;
}
const listeners = new Map<string, Listener>();
const open = new Map<WebSocket, Listener>();
/** Lines whose purchase was announced while nobody listened. */
const missed = new WeakMap<Customer, Set<string>>();

/** Token with which the app may listen for the purchases of a line. */
export function listenerToken(customer: Customer, line: string): string {
  const token = randomUUID();
  listeners.set(token, { customer, line });
  return token;
}

/** Answers the first request of the hub's client. It has none of the app's headers, so it is no operation. */
export function negotiate(response: ServerResponse): Promise<void> {
  const connectionId = randomUUID();
  const transport = { transport: 'WebSockets', transferFormats: ['Text'] };
  response.writeHead(200, { 'content-type': 'application/json' }).end(
    JSON.stringify({
      negotiateVersion: 1,
      connectionId,
      connectionToken: connectionId,
      availableTransports: [transport],
    }),
  );
  return Promise.resolve();
}

export function answerHub(server: Server): void {
  const sockets = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, socket, head) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://back.end');
    const listener = listeners.get(searchParams.get('access_token') ?? '');
    if (pathname !== HUB || !listener) return void socket.destroy();
    sockets.handleUpgrade(request, socket, head, (client) => {
      client.once('message', () => {
        client.send(`{}${END}`);
        open.set(client, listener);
        if (missed.get(listener.customer)?.delete(listener.line)) tell(client);
      });
      client.on('close', () => open.delete(client));
    });
  });
}

export function announceSale(customer: Customer, line: string): void {
  const waiting = [...open].filter(([, one]) => one.customer === customer && one.line === line);
  for (const [client] of waiting) tell(client);
  if (waiting.length) return;
  missed.set(customer, (missed.get(customer) ?? new Set()).add(line));
}

const tell = (client: WebSocket) =>
  client.send(
    JSON.stringify({
      type: 1,
      target: 'notification',
      arguments: [{ text: JSON.stringify({ status: 'ok' }) }],
    }) + END,
  );
