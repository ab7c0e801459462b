import type { ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import { sendFile } from './files.ts';
import type { Call } from './operation.ts';

const folder = fileURLToPath(new URL('content', import.meta.url));

/**
 * Sends a remote content file. In its text "{content}" and "{pages}" are replaced by this server's addresses.
 */
export function sendContent(
  path: string,
  response: ServerResponse,
  { content, pages }: Call['origin'],
): Promise<void> {
  const fill = (text: string) => text.replaceAll('{content}', content).replaceAll('{pages}', pages);
  return sendFile(folder, path, response, path.endsWith('.json') ? fill : undefined);
}
