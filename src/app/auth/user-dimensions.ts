import { AuthUserData } from './sign-in-records';

/** The customer, as dimensions for events of the sign-in flows. `access`: "titular" or "usuario". */
export function userDimensions(
  { document, phoneNumber, email }: AuthUserData,
  flow: string,
  access = 'titular',
): Readonly<Record<string, unknown>> {
  const isLogin = flow === 'login';
  return {
    hasDimension: true,
    documento: document?.documentNumber,
    tipo_documento: document?.documentType,
    numero_cliente: phoneNumber,
    [isLogin ? 'tipo_login' : 'tipo_registro']: access,
    correo: !isLogin && email,
  };
}
