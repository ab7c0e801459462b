/** What the operator makes its streaming links with; builds for its back ends take it in place of link-keys.ts. */
export const linkKeys = { rsa: '', aes: '' };
