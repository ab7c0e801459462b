/** What a link from outside says of the offer that it leads to. */
export interface StreamingDeepLinkParams {
  /** Whom it was made for, and for which line. */
  documentNumber: string;
  publicId: string;
  /** The service, as add-ons name it, and how the customer reads it. */
  svaName: string;
  productName: string;
  /** Of a service that is bought already. */
  price: string | number;
  salesId: string;
  /** "1": it is bought. "3": a plan change has failed. Any other: an offer. */
  type: string;
}

/** In Base64: PKCS#8, and 32 bytes. */
export interface LinkKeys {
  rsa: string;
  aes: string;
}

const VECTOR = 16;

/**
 * Reads the parameter of a link, "?data=…": a key of the app opens its outer layer, and a second one the text
 * and its seal. Fails for anything that was not written with them.
 */
export async function desencryptParamsDeeplinks(
  encryptedParam: string,
  { rsa, aes }: LinkKeys,
): Promise<StreamingDeepLinkParams> {
  const [, query = ''] = /\?(.*)/s.exec(encryptedParam) ?? [];
  // Base64 has plus signs, and no blanks
  const data = new URLSearchParams(query.replaceAll('+', '%2B')).get('data') ?? '';
  const outer = { name: 'RSA-OAEP', hash: 'SHA-1' };
  const privateKey = await crypto.subtle.importKey('pkcs8', bytes(rsa), outer, false, ['decrypt']);
  const inside = bytes(text(await crypto.subtle.decrypt(outer, privateKey, bytes(data))));
  const inner = { name: 'AES-GCM', iv: inside.slice(0, VECTOR) };
  const key = await crypto.subtle.importKey('raw', bytes(aes), inner, false, ['decrypt']);
  const params: unknown = JSON.parse(
    text(await crypto.subtle.decrypt(inner, key, inside.slice(VECTOR))),
  );
  if (!params || typeof params !== 'object' || Array.isArray(params))
    throw new Error('The link says something else.');
  return params as StreamingDeepLinkParams;
}

const bytes = (base64: string) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
const text = (buffer: ArrayBuffer) => new TextDecoder('utf-8', { fatal: true }).decode(buffer);
