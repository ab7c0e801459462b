import { record } from './recorder';

/** The services that learn what customers see and do. */
export type AnalyticsAgent = 'ga' | 'firebase' | 'swrve' | 'adjust' | 'newrelic';

/**
 * The one way to them. It never fails and never waits for a network, since taps and page loads wait
 * for it. A service starts here with its first event, and only where its key is configured.
 */
export function tell(agent: AnalyticsAgent, what: string, details?: unknown): Promise<void> {
  record(agent, what, details);
  return Promise.resolve();
}
