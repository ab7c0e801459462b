import {
  constants,
  createCipheriv,
  createPrivateKey,
  createPublicKey,
  publicEncrypt,
  randomBytes,
} from 'node:crypto';
import { pathToFileURL } from 'node:url';
import { linkKeys } from '../src/environments/link-keys.ts';

/**
 * Makes a link into the streaming flow for the local back end, like those in the operator's messages:
 * node_modules/.bin/node tools/streaming-link.ts '{"documentNumber": "52511111", "publicId": "15250001", …}'
 * The text may have up to 223 bytes.
 */
export function streamingLink(params: object): string {
  const vector = randomBytes(16);
  const cipher = createCipheriv('aes-256-gcm', Buffer.from(linkKeys.aes, 'base64'), vector);
  const text = Buffer.concat([cipher.update(JSON.stringify(params)), cipher.final()]);
  const inside = Buffer.concat([vector, text, cipher.getAuthTag()]).toString('base64');
  const der = Buffer.from(linkKeys.rsa, 'base64');
  const key = createPublicKey(createPrivateKey({ key: der, format: 'der', type: 'pkcs8' }));
  const padding = constants.RSA_PKCS1_OAEP_PADDING;
  const data = publicEncrypt({ key, padding, oaepHash: 'sha1' }, Buffer.from(inside));
  return `zelkoran://www.zelkoran.example/app-mi-zelkoran?route=zunfo-external/?data=${data.toString('base64')}`;
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href)
  console.log(streamingLink(JSON.parse(process.argv[2] ?? '{}') as object));
