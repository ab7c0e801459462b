import type { Customer } from './customer.ts';
import type { HeaderSet } from './header-sets.ts';
import type { Journey } from './journeys.ts';

export interface Call {
  query: URLSearchParams;
  /** What stands in the path where the operation's name has "{id}". */
  ids: Readonly<Record<string, string>>;
  /** "ZENTA-User": scheduled payments are asked about a line by it. */
  user: string;
  /** Of a sign-in operation the real one, out of its digest. */
  body: Record<string, unknown>;
  /** Whose token the request carries; of an operation without a token the one that `who` found. */
  customer: Customer;
  journey: Journey;
  /** Where this server's content files and web pages lie. */
  origin: { content: string; pages: string };
}

export interface Reply {
  status?: number;
  body?: unknown;
}

/** One operation of the operator's back ends. It reads and changes the customer's data. */
export interface Operation {
  headers: HeaderSet;
  /** Where it stands, if not with the others that take these headers. */
  host?: string;
  /** Whom a request without a token is about, so that it can be told to fail for one customer. */
  who?: (call: Omit<Call, 'customer'>) => Customer | undefined;
  /** Answers without a token, perhaps about nobody. */
  open?: true;
  /** All is said in the path: a body is refused. */
  isBare?: true;
  answer: (call: Call) => Reply;
}

/** A family of operations by method and path. */
export type Operations = Record<string, Operation>;

/** An error as the back ends word it. */
export function refusal(
  status: number,
  responseCode: string,
  description: string,
  exceptionId = responseCode,
): Reply {
  const exceptionDetails = [{ description, component: 'stand-in' }];
  return { status, body: { responseCode, exceptionId, exceptionDetails } };
}
