import { TicketStatus as T } from '../assistance/tickets/ticket-status';
import { TicketUseCase as U } from '../assistance/tickets/use-cases';
import { afterFailure, StepAfterFailure } from './hand-off';

type Case = Parameters<typeof afterFailure>;

const ended = (end: 'done' | 'adviser' | 'spent', ticketStatus: string): Case[1] => ({
  end,
  id: 7,
  state: { ticketStatus },
});
const cut = (step: 'creation' | 'query'): Case[1] => ({ end: 'failed', step, id: 7, error: null });

it.each<[...Case, StepAfterFailure]>([
  // a ticket that has ended does not go to the adviser, but the customer still does
  [U.UPDATE_CREDENTIAL, ended('spent', T.ERROR_BACKEND), { ticket: null }],
  [U.UPDATE_CREDENTIAL, ended('spent', T.WA_DEFAULT), { ticket: null }],
  [U.UPDATE_CREDENTIAL, ended('spent', T.IN_PROGRESS), { ticket: 7 }],
  [U.RESET_FACTORY, ended('adviser', T.OK), { ticket: null }],
  [U.RESET_FACTORY, ended('adviser', T.WA_DEFAULT), { ticket: 7 }],
  [U.RESET_FACTORY, cut('query'), { ticket: 7 }],
  [U.REFRESH, cut('query'), { ticket: null }],
  [U.CREDENCIALES, { end: 'refused', status: T.CREATED }, { ticket: null }],
  [
    U.CREDENCIALES,
    { end: 'refused', status: T.ERROR_BACKEND },
    {
      text: 'En este momento no podemos obtener información de tus redes wifi',
      origin: 'backend(fail_crear)',
    },
  ],
  [
    U.DISPOSITIVOS,
    cut('query'),
    {
      text: 'En este momento no podemos obtener tus dispositivos, sigue tu atención por whatsapp',
      origin: 'http(fail_status)',
    },
  ],
  [
    U.REBOOT,
    cut('creation'),
    {
      text: 'En este momento no podemos reiniciar tu módem, sigue tu atención por whatsapp',
      origin: 'http(fail_crear)',
    },
  ],
  [
    U.NATEO,
    ended('spent', T.WA_DEFAULT),
    {
      text: 'En este momento no podemos consultar tus reglas de nateo',
      origin: 'backend(fail_status)',
    },
  ],
])('%s that ends with %j leads to %j', (operation, end, next) => {
  expect(afterFailure(operation, end)).toEqual(next);
});
