/** Why a scan has failed, as far as the customer can do something about it. */
export type BiometricErrorKind = 'genericError' | 'docMismatch' | 'docExpired' | 'faceMismatch';

/** What the plugin answers, as JSON text. */
export interface FaceScanValidationAnswer {
  isSuccess?: boolean;
  status?: unknown;
  /** JSON text of its own. */
  data?: string;
}

interface ScanData {
  traceId?: string;
  /** The first one begins with the code of the failure. */
  wildcards?: string[];
}

const CODE_LENGTH = 10;

/** All other codes tell customers nothing that would help them. */
const BiometricFailureCodes: Readonly<Record<string, BiometricErrorKind>> = {
  '4020001002': 'docMismatch',
  '4020001003': 'docMismatch',
  '4020001008': 'docMismatch',
  '4020001004': 'docExpired',
  '4020001005': 'faceMismatch',
  '4020001010': 'faceMismatch',
};

/** Nothing when it cannot be read. */
export function scanData({ data }: FaceScanValidationAnswer): ScanData {
  try {
    return (JSON.parse(data ?? '{}') ?? {}) as ScanData;
  } catch {
    return {};
  }
}

export function failureKind({ wildcards }: ScanData): BiometricErrorKind {
  const code = String(wildcards?.[0]).slice(0, CODE_LENGTH);
  return BiometricFailureCodes[code] ?? 'genericError';
}
