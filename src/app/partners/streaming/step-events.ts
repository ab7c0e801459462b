/** What a step of the streaming flow has found out, or what the customer wants. The flow's page goes on. */
export type ZunfoStepEvent =
  | 'buy'
  | 'register'
  /** It was done meanwhile. */
  | 'registered'
  /** He has an older account, under this address. */
  | { pastEmail: string }
  /** Agrees to lose it. */
  | 'deleteAccount'
  /** An address for the new one; another than that on file has to be proved. */
  | { email: string; isOnFile: boolean }
  | { newPass: string }
  /** The purchase has not been announced yet. */
  | 'waiting'
  | 'failed';
