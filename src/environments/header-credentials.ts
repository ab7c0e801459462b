/** What the back ends know this app by. Each client takes the value of its build. */
export const headerCredentials = {
  configurationHeaders: {
    CLIENT_ID_PROD: 'af432f5a-7347-46a9-a175-d7e6e67569f7',
    CLIENT_ID_TEST: 'bd320d4e-72ac-4a9c-90db-5ead60b6f1e8',
    CLIENT_ID_DEV: '941f0e8c-6130-41e9-974e-5d4f6198a27e',
    CLIENT_SECRET_PROD: '2kOv6z8WsYNCSyuaATUfKw7stiAfyaMd03x7eYjVnyXmbq0c3m',
    CLIENT_SECRET_TEST: '1OHW9tCX2IV2S01Edm9QjNiZ4ZpdOIp8fMT1W3Drki5MWE7eGE',
    CLIENT_SECRET_DEV: 'CquSNjm2yGHp4jz36Yl9er1jET4PVZrlPjHy3uPws7yIGitPmT',
  },
  configurationAzureHeaders: {
    CLIENT_SERVICEID_PROD: '1d7e4be5-c328-4af4-b7b6-4744b45a2e61',
    CLIENT_SERVICEID_TEST: '8ce18adc-c9f2-49b7-b8de-4a7cc456b24b',
    CLIENT_SERVICEID_DEV: '43b5e846-019b-43a0-a18a-e8a1e24a100f',
    CLIENT_PID_PROD: 'e9f9db67-2c70-4bfa-8417-0cd3b08d20e9',
    CLIENT_PID_TEST: '7d78e79d-d380-4279-8c84-72dcecede4ad',
    CLIENT_PID_DEV: 'aee4eead-846a-49b5-a2bf-07c47363ae5f',
    SUSCRIPTION_KEY_PROD: 'b736069cbb58fc59e4b9c8ab10a53bdd',
    SUSCRIPTION_KEY_TEST: '8cfae698232626f87d65b63420b64e51',
    SUSCRIPTION_KEY_DEV: '6246e9416db4cdb3b941a1cd93340a6c',
    BASIC_AUTH_TOKEN_PROD: 'YmxpbmRhamU6ZHAxNU9PaEhua2F3RW1LbQ==',
    BASIC_AUTH_TOKEN_TEST: 'YmxpbmRhamU6YzlxVlROTEdhRlJQWjNmcQ==',
    BASIC_AUTH_TOKEN_DEV: 'YmxpbmRhamU6N3NTY3RUbHhodFJGMTF4UA==',
  },
  configurationAzureHeadersLoginToBe: {
    SUSCRIPTION_KEY_PROD: '514f65bcda8a8e3d7ac284827207a746',
    SUSCRIPTION_KEY_TEST: '04a5492f6cb0658a15e7f09fdb94e0ea',
    SUSCRIPTION_KEY_DEV: 'b90eda2a7e8f8417eaf627a5a173bb95',
  },
  headersSchedulePayment: {
    serviceId: '6c1f4a2e-83d7-4b95-a0e6-2f9d71c35b48',
    application: 'MIZELKORAN',
    pid: 'd27b9e50-4f16-4c8a-9b3d-815ea6c0f472',
  },
  // the outside back ends behind the cloud gateway share these, see their header sets
  gatewayKeyA: 'c87d81d033c0383ff4a71cf034ae035b',
  gatewayKeyB: 'cc826bcbd1ff5a11f3ab5ffa5055708e',
  gatewayKeyC: '7caea0bb361816d64d6ab0a75f8287ff',
};

/** Keys of the outside back ends that have one of their own. */
export const externalBackendKeys = {
  production: {
    site_address: 'df7e0d9aa2849a6715d2959ff16346d2',
    service_availability: 'dbd3ed4d4574e9d06ff4e7a10acc2e4a',
    customer_information: 'c37299cbfdadce95d86f7d5536424051',
    work_order: 'af3f98104ea642df879349ba6d0ded25',
    scoring: '6d171e20a9fe9fa78686291ea2368900',
    sales: '239f41ba56f4ab7082d92d05630e5540',
  },
  development: {
    site_address: '8566ac92ff1e273fcb222fddea5a448d',
    service_availability: '4fd94b5dac7207ab256cd801443b269d',
    customer_information: 'ef8f6989ca5d9827d9d97289fffafa6b',
    work_order: '18079e75f261f1e43c1a1082e4c12a30',
    scoring: '583786f43a868f7b6f5fc7fd3556dfa3',
  },
};
