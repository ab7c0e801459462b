/** Descriptions of failures for monitoring. */
export const FaultErrorDescriptions = {
  NO_STATUS_FCR: 'SIN RESPUESTA FCR',
  STATUS_ERROR_BACKEND: 'ERROR CONTROLADO: WA_DEFAULT',
} as const;

/** Reasons why an adviser takes over: the last part of the address of the adviser's page. */
export const FaultErrorKind = {
  HTTP_ERROR: 'HTTP_ERROR',
  ERROR_BACKEND: 'ERROR_BACKEND',
  ERROR_FCR: 'ERROR_FCR',
} as const;

const MESSAGES: Readonly<Record<string, string>> = {
  [FaultErrorDescriptions.STATUS_ERROR_BACKEND]: 'Intermitencia - Error Conntrolado',
  [FaultErrorDescriptions.NO_STATUS_FCR]: 'No se obtuvo respuesta de FCR',
};

/** Turns an error into a description with its message; a failed request already has both. */
export function mapFaultError(error: unknown): { statusText?: string; message?: string } {
  if (typeof error === 'string') return { statusText: error, message: MESSAGES[error] };
  const { statusText, message } = (error ?? {}) as { statusText?: string; message?: string };
  return { statusText, message };
}
