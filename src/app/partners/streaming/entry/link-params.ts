/** Parameters of a link from outside that leads to an offer. */
export interface StreamingDeepLinkParams {
  /** Customer and line for which the link was made. */
  documentNumber: string;
  publicId: string;
  /** Name of the service among the add-ons, and the name that the customer reads. */
  svaName: string;
  productName: string;
  /** Price of a service that is bought already. */
  price: string | number;
  salesId: string;
  /** Kind of link. "1": the service is bought. "3": a plan change has failed. Any other: an offer. */
  type: string;
}

/** Keys for the links in Base64: the private key (PKCS#8), and one of 32 bytes. */
export interface LinkKeys {
  rsa: string;
  aes: string;
}

const VECTOR = 16;

/**
 * Reads the parameter of a link, "?data=…": `rsa` decrypts the outer layer, and `aes` the text inside. Fails for a text
 * that was not encrypted with these keys.
 */
export async function desencryptParamsDeeplinks(
  encryptedParam: string,
  { rsa, aes }: LinkKeys,
): Promise<StreamingDeepLinkParams> {
  const [, query = ''] = /\?(.*)/s.exec(encryptedParam) ?? [];
  // plus signs are kept: a query would turn them into blanks, which Base64 does not have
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
    throw new Error('The link holds no record.');
  return params as StreamingDeepLinkParams;
}

const bytes = (base64: string) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
const text = (buffer: ArrayBuffer) => new TextDecoder('utf-8', { fatal: true }).decode(buffer);
