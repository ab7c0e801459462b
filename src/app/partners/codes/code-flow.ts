import type { BlockStorageKeys, WaitKey } from '../../core/email-code-limiter';

/** Settings of a flow in which a code proves an e-mail address. The inherited fields are storage keys. */
export interface CodeFlow extends BlockStorageKeys, WaitKey {
  /** Template of the e-mail with the code. */
  templateId: string;
}

export const STREAMING_CODES: CodeFlow = {
  blockToken: 'blockZunfoTokenTime',
  blockEmail: 'blockZunfoEmailTime',
  timeLeft: 'timeLeftZunfoEmail',
  templateId: '380053',
};

/** Storage keys of the block for the videos that a home's plan includes. */
export const BENEFIT_BLOCK: BlockStorageKeys = {
  blockToken: 'blockTokenTime',
  blockEmail: 'blockEmailTime',
};

/** Settings for the codes of a video that a home's plan includes; each video has its own e-mail template. */
export const benefitCodes = (templateId: string, line?: string): CodeFlow => ({
  ...BENEFIT_BLOCK,
  timeLeft: 'timeLeftEmail',
  templateId,
  line,
});
