/** Text of the code that a phone's camera reads to join a network. */
export const wifiCode = (name: string, password: string) => {
  const [ssid, secret] = [name, password].map((text) => text.replace(/[\\;,:"]/g, '\\$&'));
  return `WIFI:T:WPA;S:${ssid};P:${secret};;`;
};

/** Drawing of a code, in which each square measures 1. */
export interface QrCode {
  size: number;
  path: string;
}

export async function qrCode(text: string): Promise<QrCode> {
  const { encode } = await import('uqr');
  const { data, size } = encode(text, { ecc: 'M' });
  const squares = data.flatMap((row, y) =>
    row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])),
  );
  return { size, path: squares.join('') };
}
