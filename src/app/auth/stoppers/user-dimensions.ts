import { AuthUserData } from '../sign-in-records';

/** Whom a stopper has stopped, for analytics. */
export function userDimensions(
  { document, phoneNumber, email }: AuthUserData,
  flow: string,
): Readonly<Record<string, unknown>> {
  const isLogin = flow === 'login';
  return {
    hasDimension: true,
    documento: document?.documentNumber,
    tipo_documento: document?.documentType,
    numero_cliente: phoneNumber,
    [isLogin ? 'tipo_login' : 'tipo_registro']: 'titular',
    correo: !isLogin && email,
  };
}
