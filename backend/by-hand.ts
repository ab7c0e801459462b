import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { cookie } from './api.ts';
import { customerNamed, type Exception, journey } from './journeys.ts';
import { operations } from './operations/index.ts';

/**
 * Changes what the back end answers, from a test or by hand:
 *   curl 127.0.0.1:4201/back-end                       lists the operations, and the changed answers
 *   curl 127.0.0.1:4201/back-end -d '{"operation": "settingsapp", "status": 500}'
 *   curl 127.0.0.1:4201/back-end -d '{"minutes": 15}'  moves the clock for its locks ahead
 *   curl 127.0.0.1:4201/back-end -d '{"add": "4711"}'    adds the customer by chance with this number
 *   curl 127.0.0.1:4201/back-end -X DELETE             ends all changes
 */
export async function steer(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const state = journey(cookie(request, 'journey'));
  if (request.method === 'POST') {
    const order = JSON.parse(await text(request)) as
      Exception | { minutes: number } | { add: string };
    if ('minutes' in order) state.minutesAhead += order.minutes;
    else if ('add' in order) state.customers[order.add] = customerNamed(order.add);
    else state.exceptions.unshift(order);
  }
  if (request.method === 'DELETE') state.exceptions = [];
  response.writeHead(200, { 'content-type': 'application/json' });
  const { exceptions } = state;
  response.end(`${JSON.stringify({ exceptions, operations: Object.keys(operations) }, null, 2)}\n`);
}
