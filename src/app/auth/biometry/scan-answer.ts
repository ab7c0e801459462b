/** Why a scan has failed. "genericError": for a reason that the page does not explain. */
export type BiometricErrorKind = 'genericError' | 'docMismatch' | 'docExpired' | 'faceMismatch';

/** The plugin's answer, which comes as JSON text. */
export interface FaceScanValidationAnswer {
  isSuccess?: boolean;
  status?: unknown;
  /** Details of the scan, as JSON text inside the answer. */
  data?: string;
}

interface ScanData {
  traceId?: string;
  /** Texts of the failure; the first one begins with its code. */
  wildcards?: string[];
}

const CODE_LENGTH = 10;

/** Kinds of failure by the plugin's code. Any other code is a "genericError". */
const BiometricFailureCodes: Readonly<Record<string, BiometricErrorKind>> = {
  '4020001002': 'docMismatch',
  '4020001003': 'docMismatch',
  '4020001008': 'docMismatch',
  '4020001004': 'docExpired',
  '4020001005': 'faceMismatch',
  '4020001010': 'faceMismatch',
};

/** Details of a scan; empty when they cannot be read. */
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
