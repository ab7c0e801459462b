const CHARACTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const LENGTH = 124;

/** 124 letters and digits that nobody can foretell. */
export function randomString(): string {
  let text = '';
  while (text.length < LENGTH) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    // the bytes left over would make the first characters likelier
    if (byte < 4 * CHARACTERS.length) text += CHARACTERS[byte % CHARACTERS.length];
  }
  return text;
}
