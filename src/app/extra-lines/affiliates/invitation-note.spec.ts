import { invitationNote } from './invitation-note';

it.each([
  ['CREADO PARCIALMENTE', '5', 'Vence en 5 horas', true],
  ['CREADO PARCIALMENTE', '1', 'Vence en 1 hora', true],
  ['CREADO PARCIALMENTE', '12', 'Vence en 12 horas', true],
  ['CREADO PARCIALMENTE', 1, 'Vence en 1 hora', true],
  ['CREADO PARCIALMENTE', '00', 'Esta invitación se encuentra vencida', false],
  ['CREADO PARCIALMENTE', undefined, '', false],
  ['VALIDADO PARCIALMENTE', '12', 'Vence en 12 horas', false],
  ['VALIDADO REGULAR', '00', 'Aceptó la invitación el 20/05/2026', false],
  ['OTRO', '12', '', false],
])('an invitation %s with %s hours: %s', (state, hours, processNote, showMore) => {
  const invitation = {
    state,
    invitationExpirationTime: hours,
    invitationAcceptedDate: '20/05/2026',
  };
  expect(invitationNote(invitation)).toEqual({ processNote, showMore });
});
