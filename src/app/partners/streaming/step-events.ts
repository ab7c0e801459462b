/** Events with which a step of the streaming flow tells the page how to go on. */
export type ZunfoStepEvent =
  | 'buy'
  | 'register'
  /** The customer has an older account, under this address. */
  | { pastEmail: string }
  /** The customer agrees to lose the older account. */
  | 'deleteAccount'
  /** Address for the new account; one that is not on file has to be proved. */
  | { email: string; isOnFile: boolean }
  | { newPass: string }
  /** The purchase has not been announced yet. */
  | 'waiting'
  | 'failed';
