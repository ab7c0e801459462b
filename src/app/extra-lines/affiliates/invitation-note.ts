import { LmaInvitation } from '../lma-records';

interface InvitationNote {
  processNote: string;
  /** True when the invitation can be deleted or sent again. */
  showMore: boolean;
}

/** Text for the state of an invitation, and whether the holder can still change it. */
export function invitationNote(invitation: LmaInvitation): InvitationNote {
  const { state, invitationAcceptedDate = '', invitationExpirationTime: hours } = invitation;
  if (state === 'VALIDADO REGULAR')
    return {
      processNote: `Aceptó la invitación${invitationAcceptedDate && ` el ${invitationAcceptedDate}`}`,
      showMore: false,
    };
  const isWaiting = state === 'CREADO PARCIALMENTE';
  if ((!isWaiting && state !== 'VALIDADO PARCIALMENTE') || hours === undefined || hours === '')
    return { processNote: '', showMore: false };
  const isShort = typeof hours === 'string' && hours.length < 2;
  if (!isShort && Number(hours) === 0)
    return { processNote: 'Esta invitación se encuentra vencida', showMore: false };
  return {
    processNote: `Vence en ${hours} hora${Number(hours) === 1 ? '' : 's'}`,
    showMore: isWaiting,
  };
}
