import type { BlockStorageKeys } from '../../core/navigation/router.service';

/** What differs between the flows in which a code proves an e-mail address. The keys are those of storage. */
export interface CodeFlow extends BlockStorageKeys {
  /** Until when no other code goes to the same address. */
  timeLeft: string;
  /** Of the message with the code. */
  templateId: string;
  /** After a right code the next one goes out at once. */
  endsWait?: true;
}

export const STREAMING_CODES: CodeFlow = {
  blockToken: 'blockZunfoTokenTime',
  blockEmail: 'blockZunfoEmailTime',
  timeLeft: 'timeLeftZunfoEmail',
  templateId: '380053',
};

/** Of the videos that a home's plan includes: each offer has a message of its own. */
export const benefitCodes = (templateId: string): CodeFlow => ({
  blockToken: 'blockTokenTime',
  blockEmail: 'blockEmailTime',
  timeLeft: 'timeLeftEmail',
  templateId,
  endsWait: true,
});
