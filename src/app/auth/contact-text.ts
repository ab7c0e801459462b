/** Masks an address or number, so that only its owner recognises it: "ros*****@mail.example". */
export function maskContact(isEmail: boolean, contact: string): string {
  if (isEmail) {
    const [local, domain = ''] = contact.split('@');
    return `${local.slice(0, 3)}*****@${domain}`;
  }
  const digits = contact.replace(/\s/g, '');
  return digits.length < 6 ? '***' : `${digits.slice(0, 3)} ${digits.slice(3, 6)} ***`;
}
