/** The payload of the sign-in token. */
export interface LoginTokenClaims {
  /** Document number. */
  sub: string;
  fullName: string;
  firstName: string;
  lastName: string;
  /** Time of issue, in seconds since 1970. `exp` is the end. */
  iat: number;
  exp: number;
  phone: string;
  mailUser: string;
  /** "document" in any letter case; anything else is a sign-in with a code. */
  accessMethod: string;
  documentType?: string;
  accessTokenAzure: string;
  refreshTokenAzure: string;
}

/** The signed-in user, as the secure store holds the record. */
export interface StoredUserData extends LoginTokenClaims {
  documentNumber: string;
  name: string;
  registerDate: number;
  phoneNumber: string;
  expirateDateToken: number;
  email: string;
  authenticationFlow: string;
  documentType: string;
}

export interface RefreshTokenRequest {
  userId?: string;
  refreshToken?: string;
  documentType?: string;
  loginType?: string;
}

export type RefreshOutcome = 'refresh-success' | { value: 'refresh-error'; error: unknown };
