import type { BlockStorageKeys, WaitKey } from '../../core/email-code-limiter';

/** What differs between the flows in which a code proves an e-mail address. The keys are those of storage. */
export interface CodeFlow extends BlockStorageKeys, WaitKey {
  /** Of the message with the code. */
  templateId: string;
  /** For which the address is proven. */
  line?: string;
  /** After a right code the next one goes out at once. */
  endsWait?: true;
}

export const STREAMING_CODES: CodeFlow = {
  blockToken: 'blockZunfoTokenTime',
  blockEmail: 'blockZunfoEmailTime',
  timeLeft: 'timeLeftZunfoEmail',
  templateId: '380053',
};

/** Of the videos that a home's plan includes. */
export const BENEFIT_BLOCK: BlockStorageKeys = {
  blockToken: 'blockTokenTime',
  blockEmail: 'blockEmailTime',
};

/** Each of these videos has a message of its own. */
export const benefitCodes = (templateId: string, line?: string): CodeFlow => ({
  ...BENEFIT_BLOCK,
  timeLeft: 'timeLeftEmail',
  templateId,
  line,
  endsWait: true,
});
