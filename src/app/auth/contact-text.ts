/** An address or number of which only its owner recognises the rest: "ros*****@mail.example". */
export function maskContact(isEmail: boolean, contact: string): string {
  if (isEmail) {
    const [local, domain = ''] = contact.split('@');
    return `${local.slice(0, 3)}*****@${domain}`;
  }
  const digits = contact.replace(/\s/g, '');
  return digits.length < 6 ? '***' : `${digits.slice(0, 3)} ${digits.slice(3, 6)} ***`;
}
