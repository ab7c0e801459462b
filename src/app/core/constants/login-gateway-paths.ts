/** Operations of the sign-in gateway. Requests to them are encrypted. */
export const LoginGatewayApiPaths = {
  loginotp: 'api-ne-customer-userlogin-oc/v1/loginotp',
  refreshtoken: 'api-ne-customer-usersecurity-oc/v1/refreshtoken',
  generatecodeotp: 'api-ne-customer-userotpcode-oc/v1/generatecodeotp',
  captcha: 'api-ne-customer-usercaptcha-oc/v1/captcha',
  validatecaptcha: 'api-ne-customer-usercaptcha-oc/v1/validatecaptcha',
  logindocument: 'api-ne-customer-userlogin-oc/v1/logindocument',
  validateuser: 'api-ne-customer-uservalidateregister-oc/v1/validateuser',
  validatedni: 'api-ne-customer-uservalidatedni-oc/v1/validatedni',
  register: 'api-ne-customer-userregister-oc/v1/register',
  changepassword: 'api-ne-customer-userchangepassword-oc/v1/changepassword',
  changemail: 'api-ne-customer-userchangemail-oc/v1/changemail',
} as const;
