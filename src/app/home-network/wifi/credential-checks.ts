/** Characters that the modem does not take. */
export const FORBIDDEN = {
  name: /[#"@'*}{¨´[\]?¿!¡.,+:ÁÉÍÓÑóú\u00DA-\u00F1\s]/g,
  password: /["'?ñÑáéíóúÁÉÍÓÚ\s]/g,
};
const SHORTEST = 8;

/** Reason why the modem would not take a name; empty where it does. */
export function wrongName(text: string): string {
  if (!text) return 'Campo requerido';
  return text.length < SHORTEST ? `Mínimo ${SHORTEST} caracteres` : '';
}

export const wrongPassword = (text: string): string =>
  wrongName(text) || (/#[#*]/.test(text) ? 'Caracteres "#" y "*" no deben estar juntos' : '');
