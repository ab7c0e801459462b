import { record } from './recorder';

/** The services that learn what customers see and do. */
export type AnalyticsAgent = 'ga' | 'firebase' | 'swrve' | 'adjust' | 'newrelic';

/**
 * Sends an event to one of these services; so far it is only recorded. Never fails and never waits for a network,
 * because taps and page loads wait for it.
 */
export function tell(agent: AnalyticsAgent, what: string, details?: unknown): Promise<void> {
  record(agent, what, details);
  return Promise.resolve();
}
