import { spawn, spawnSync } from 'node:child_process';
import { setTimeout as wait } from 'node:timers/promises';

const PROGRAMS = { WebKitWebDriver: 'webkit2gtk-driver', 'xvfb-run': 'xvfb' };

/** Names of the Debian packages that are missing here. */
export const missing = () =>
  Object.entries(PROGRAMS)
    .filter(([program]) => spawnSync('which', [program]).status !== 0)
    .map(([, name]) => name);

/** Starts the engine's driver on a screen of a phone's size. Returns the function that ends both. */
export function startDriver(port: number): () => void {
  const screen = ['--auto-servernum', '--server-args=-screen 0 390x844x24'];
  const { pid } = spawn('xvfb-run', [...screen, 'WebKitWebDriver', `--port=${port}`], {
    detached: true, // in its own group, so that it can be ended with all that it has started
    env: { ...process.env, TZ: 'America/Lima' },
    stdio: 'ignore',
  });
  return () => process.kill(-pid!);
}

/** Window of the engine, with an empty storage. */
export class Window {
  private session = '';
  private readonly driver: string;

  constructor(port: number) {
    this.driver = `http://127.0.0.1:${port}/session`;
  }

  async open(): Promise<void> {
    const options = {
      binary: '/usr/lib/x86_64-linux-gnu/webkit2gtk-4.1/MiniBrowser',
      args: ['--automation', '--full-screen'],
    };
    const wanted = { alwaysMatch: { 'webkitgtk:browserOptions': options } };
    const { sessionId } = await this.ask<{ sessionId: string }>('', { capabilities: wanted });
    this.session = `/${sessionId}`;
    await this.ask('/window/rect', { width: 390, height: 844 });
  }

  async close(): Promise<void> {
    await fetch(this.driver + this.session, { method: 'DELETE' });
  }

  goto = (url: string) => this.ask('/url', { url });

  /** Runs a function in the page. */
  run<T, A extends readonly unknown[]>(script: (...args: A) => T, ...args: A): Promise<T> {
    return this.ask('/execute/sync', { script: `return (${String(script)})(...arguments)`, args });
  }

  /** Switches to a frame of the page, or back out of it. */
  enter = (frame: Element | null) => this.ask('/frame', { id: frame });

  /** Taps an element as a finger would: fails when something lies above it. */
  tap = (element: Element) => this.ask(`${path(element)}/click`, {});

  async type(element: Element, text: string): Promise<void> {
    await this.ask(`${path(element)}/clear`, {});
    await this.ask(`${path(element)}/value`, { text });
  }

  async photograph(): Promise<Buffer> {
    return Buffer.from(await this.ask<string>('/screenshot'), 'base64');
  }

  private async ask<T>(command: string, body?: unknown): Promise<T> {
    const reply = await fetch(this.driver + this.session + command, {
      method: body ? 'POST' : 'GET',
      body: JSON.stringify(body),
    });
    const { value } = (await reply.json()) as { value: T & { error: string; message: string } };
    if (!reply.ok) throw new Error(`${value.error} ${value.message}`);
    return value;
  }
}

/** Path of an element for the driver; outside the page an element is only a reference. */
const path = (element: Element) => `/element/${Object.values(element)[0]}`;

/** Repeats an attempt until it succeeds, for as long as a customer would wait on a busy machine. */
export async function patiently<T>(attempt: () => Promise<T>): Promise<T> {
  for (const end = Date.now() + 30_000; ; await wait(200)) {
    try {
      return await attempt();
    } catch (error) {
      if (Date.now() > end) throw error;
    }
  }
}
