import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
};

/** Sends a file of a folder, with its text changed where asked for; 404 when there is none. */
export async function sendFile(
  folder: string,
  path: string,
  response: ServerResponse,
  change?: (text: string) => string,
): Promise<void> {
  const type = types[extname(path)] ?? 'application/octet-stream';
  try {
    const file = join(folder, normalize(`/${decodeURIComponent(path)}`));
    const body = await readFile(file);
    response.writeHead(200, { 'content-type': type });
    response.end(change ? change(body.toString()) : body);
  } catch {
    response.writeHead(404).end();
  }
}
