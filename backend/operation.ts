import type { Customer } from './customer.ts';
import type { HeaderSet } from './header-sets.ts';
import type { Journey } from './journeys.ts';

export interface Call {
  query: URLSearchParams;
  /** Values in the path at the places where the operation's name has "{id}". */
  ids: Readonly<Record<string, string>>;
  /** Header "ZENTA-User"; for scheduled payments it names the line. */
  user: string;
  /** Body of the request; for a sign-in operation the real one, decrypted from the header. */
  body: Record<string, unknown>;
  /** Customer whose token the request carries; without a token the one that `who` has found. */
  customer: Customer;
  journey: Journey;
  /** Addresses of this server's content files and web pages. */
  origin: { content: string; pages: string };
}

export interface Reply {
  status?: number;
  body?: unknown;
}

/** Operation of the operator's back ends. It reads and changes the customer's data. */
export interface Operation {
  headers: HeaderSet;
  /** Start of the address, when it is not the usual one for these headers. */
  host?: string;
  /**
   * Finds the customer of a request without a token, so that the request can be made to fail for one customer.
   */
  who?: (call: Omit<Call, 'customer'>) => Customer | undefined;
  /** Allows requests without a token, even when `who` finds nobody. */
  open?: true;
  /** Refuses a body: the path says everything. */
  isBare?: true;
  answer: (call: Call) => Reply;
}

/** Operations of one family, by method and path. */
export type Operations = Record<string, Operation>;

/** Error reply in the words of the back ends. */
export function refusal(
  status: number,
  responseCode: string,
  description: string,
  exceptionId = responseCode,
): Reply {
  const exceptionDetails = [{ description, component: 'stand-in' }];
  return { status, body: { responseCode, exceptionId, exceptionDetails } };
}
