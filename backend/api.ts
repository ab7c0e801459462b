import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { sendContent } from './content.ts';
import type { Customer } from './customer.ts';
import { openDigest, type Sealed } from './digest.ts';
import { standsAt, wrongHeader } from './header-sets.ts';
import { exceptionFor, journey, type Journey } from './journeys.ts';
import type { Call, Operation, Reply } from './operation.ts';
import { type Ids, operationAt } from './operations/index.ts';
import { readToken } from './tokens.ts';

/** Headers for builds on a phone, which have another origin. */
const CORS = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE, HEAD',
  'access-control-allow-headers':
    'content-type, authorization, require-auth, x-digest, zenta-serviceid, zenta-application, zenta-pid, zenta-user, ocp-apim-subscription-key, x-ibm-client-id, x-ibm-client-secret, destination, accept, cache-control, pragma, expires',
  'access-control-expose-headers': 'x-digest',
};

/** Answers the requests below /api: operations by their path, and content files. */
export async function answerApi(
  request: IncomingMessage,
  response: ServerResponse,
  origin: Call['origin'],
): Promise<void> {
  for (const [name, value] of Object.entries(CORS)) response.setHeader(name, value);
  if (request.method === 'OPTIONS') return void response.writeHead(204).end();

  const { pathname, searchParams: query } = new URL(request.url ?? '/', 'http://back.end');
  // an address names hosts and environments before the path of the operation
  const path = pathname.replace(/^\/api\/(?:(?!api-ne-)[^/]*(?:dev|cert|prod|test)[^/]*\/)*/, '');
  if (path.endsWith('.json') || path.startsWith('content/'))
    return sendContent(path.replace(/^content\/[^/]+\//, ''), response, origin);

  const name = `${request.method} ${path}`;
  const found = operationAt(name);
  if (!found || !standsAt(pathname, found.operation)) {
    const asked = `${request.method} ${pathname}`;
    console.error(`${found ? 'wrong host' : 'unknown operation'}: ${asked}`);
    return void response.writeHead(501).end(asked);
  }
  const state = journey(cookie(request, 'journey'));
  const sent = await text(request);
  const reply = await answer(found.operation, name, {
    request,
    sent,
    query,
    ids: found.ids,
    state,
    origin,
  });
  if (reply.isLost) {
    // headers first: a browser would repeat a request by itself if it had received nothing
    response.writeHead(200, { 'content-length': 1 }).flushHeaders();
    return request.socket.destroySoon();
  }
  const { status = 200, body = null } = reply;
  const sealed = status < 500 ? reply.sealed : undefined; // a gateway that fails does not encrypt its answer
  if (sealed) response.setHeader('x-digest', sealed.seal(body));
  response.writeHead(status, { 'content-type': 'application/json' });
  response.end(reply.isNonsense ? '<html>' : JSON.stringify(sealed ? {} : body));
}

interface Received {
  request: IncomingMessage;
  sent: string;
  query: URLSearchParams;
  ids: Ids;
  state: Journey;
  origin: Call['origin'];
}

async function answer(
  operation: Operation,
  name: string,
  { request, sent, query, ids, state, origin }: Received,
): Promise<Reply & { sealed?: Sealed; isNonsense?: boolean; isLost?: boolean }> {
  const { headers } = request;
  const refuse = (status: number, why: string): Reply => {
    console.error(`refused: ${name}: ${why}`);
    return { status, body: { exceptionText: why } };
  };
  const wrong = wrongHeader(operation.headers, headers);
  if (wrong) return refuse(401, `header ${wrong}`);
  // the offering of a fibre sale has the text "undefined" in its empty fields
  const isSale = name.endsWith('/v1/events');
  if (!isSale && /"undefined"|=undefined(&|$)/.test(sent + query.toString()))
    return refuse(400, 'a value that nobody has');
  if (operation.isBare && sent) return refuse(400, 'a body');

  let body = (sent ? JSON.parse(sent) : {}) as Record<string, unknown>;
  let sealed: Sealed | undefined;
  if (operation.headers === 'signIn') {
    try {
      sealed = openDigest(String(headers['x-digest']), body);
      ({ body } = sealed);
    } catch (error) {
      return refuse(400, `X-Digest: ${String(error)}`);
    }
  }

  const user = String(headers['zenta-user']);
  const call = { query, ids, user, body, journey: state, origin };
  let customer = operation.who?.(call);
  if (!operation.who && !operation.open) {
    const bearer = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '';
    const claims = headers['require-auth'] === 'true' ? readToken(bearer, 'access') : undefined;
    customer = Object.values(state.customers).find((c) => c.documentNumber === claims?.sub);
    if (!customer) return refuse(401, 'no valid access token');
  }

  const exception = exceptionFor(state, name, customer);
  if (exception?.delay) await wait(exception.delay);
  if (exception?.status) return { status: exception.status, body: exception.change ?? {}, sealed };
  if (exception?.nonsense) return { isNonsense: true };
  if (operation.who && !operation.open && !customer)
    return { status: 404, body: { responseCode: '404', exceptionText: 'unknown' }, sealed };
  const work = () => operation.answer({ ...call, customer: customer! });
  if (exception?.late) {
    wait(exception.late).then(work).catch(console.error);
    return { status: 504, body: {}, sealed };
  }
  const answer = work();
  const reply = { ...answer, body: asWritten(answer.body, customer) };
  if (exception?.lost) return { isLost: true };
  if (exception?.body !== undefined) return { ...reply, body: exception.body, sealed };
  return { ...reply, body: merged(reply.body, exception?.change), sealed };
}

function asWritten(body: unknown, customer: Customer | undefined): unknown {
  const written = customer?.hasNulls ? withNulls(body) : body;
  return customer?.hasTexts ? withTexts(written) : written;
}

const withTexts = (body: unknown): unknown =>
  JSON.parse(JSON.stringify(body ?? null), (_, value: unknown) =>
    typeof value === 'number' ? String(value) : value,
  );

/**
 * Writes a reply as some back ends do: null in place of empty lists and texts, and an exception without any
 * content.
 */
function withNulls(body: unknown): unknown {
  const hollow = (value: unknown): unknown => {
    if (value === '' || value === undefined || (Array.isArray(value) && !value.length)) return null;
    if (Array.isArray(value)) return value.map(hollow);
    if (!value || typeof value !== 'object') return value;
    return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, hollow(field)]));
  };
  if (!body || typeof body !== 'object' || Array.isArray(body)) return body;
  const missing = { additionalData: null, subscriptionList: null };
  return { ...missing, ...(hollow(body) as object), exceptionDetails: [], httpStatus: 200 };
}

const merged = (body: unknown, change?: object) =>
  change ? { ...(body as object), ...change } : body;

export function cookie({ headers }: IncomingMessage, name: string): string {
  return new RegExp(`(?:^|; )${name}=([^;]+)`).exec(headers.cookie ?? '')?.[1] ?? '';
}
