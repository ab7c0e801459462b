const NAME = /[#"@'*}{¨´[\]?¿!¡.,+:ÁÉÍÓÑóú\u00DA-\u00F1]/g;
const PASSWORD = /["'?ñÑáéíóúÁÉÍÓÚ]/g;
const SHORTEST = 8;

/** What the modem takes, and why it does not take it. */
interface Check {
  text: string;
  wrong: string;
}

function check(typed: string, forbidden: RegExp): Check {
  const text = typed.replace(forbidden, '').replace(/\s/g, '');
  if (!text) return { text: typed, wrong: 'Campo requerido' };
  return text.length < SHORTEST
    ? { text: typed, wrong: `Mínimo ${SHORTEST} caracteres` }
    : { text, wrong: '' };
}

export const checkName = (typed: string): Check => check(typed, NAME);

export function checkPassword(typed: string): Check {
  const found = check(typed, PASSWORD);
  return !found.wrong && /#[#*]/.test(found.text)
    ? { text: typed, wrong: 'Caracteres "#" y "*" no deben estar juntos' }
    : found;
}
