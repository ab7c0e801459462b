/** Makes up a code for the customer to tell the adviser. It is not stored: no request can be found by it. */
export function attentionCode(): string {
  const number = String(Math.ceil(Math.random() * 999_998));
  return `AP${number}${number.length < 6 ? '0' : ''}`;
}
