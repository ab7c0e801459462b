/**
 * Keys with which the operator makes its streaming links. Builds for its back ends use this file in place of
 * link-keys.ts.
 */
export const linkKeys = { rsa: '', aes: '' };
