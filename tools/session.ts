import { customerNamed } from '../backend/journeys.ts';
import { signInToken } from '../backend/tokens.ts';

/**
 * Puts entries into the app's storage before it first starts; later starts keep what the app has made of them.
 */
export function startWith(entries: Record<string, string>): void {
  const mark = `started with ${entries['jwt_login_tobe'] ?? 'nobody'}`;
  if (sessionStorage.getItem('look') === mark) return;
  sessionStorage.setItem('look', mark);
  for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
}

interface Claims {
  sub: string;
  fullName: string;
  iat: number;
  exp: number;
  phone: string;
  mailUser: string;
  accessMethod: string;
  accessTokenAzure: string;
  refreshTokenAzure: string;
}

/**
 * Storage entries of a signed-in customer, as plain values: the app seals them at its first start.
 */
export function sessionOf(
  name: string,
  accessSeconds?: number,
  isByNumber = false,
): Record<string, string> {
  const customer = customerNamed(name);
  const accessMethod = isByNumber || customer.byCode ? 'otp' : 'document';
  const jwt = signInToken(customer, { accessMethod, accessSeconds });
  const claims = JSON.parse(Buffer.from(jwt.split('.')[1], 'base64url').toString()) as Claims;
  return {
    jwt_login_tobe: jwt,
    access_token: claims.accessTokenAzure,
    refresh_token: claims.refreshTokenAzure,
    user_data: JSON.stringify({
      ...claims,
      documentNumber: claims.sub,
      name: claims.fullName,
      registerDate: claims.iat,
      phoneNumber: claims.phone,
      expirateDateToken: claims.exp,
      email: claims.mailUser,
      authenticationFlow: claims.accessMethod,
    }),
    IS_ONBOARDING_SHOWED: 'true',
  };
}
