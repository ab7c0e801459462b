import { TestBed } from '@angular/core/testing';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { QprService } from './qpr.service';

/** The plugin's answers. A method that is not in here fails. */
type Answers = Record<string, boolean | string>;

const overlay = { isOverlayRequired: true, isOverlayGranted: false, requestOverlay: true };
const autostart = { isAutostartDetected: true, hasAutostartEverRequested: false };
const xiaomi = { isXiaomiPermsDetected: true, haveXiaomiPermsEverRequested: false };

// the first modal to load takes its time on a busy machine
beforeAll(() => import('../../shared/companion/modal-alert-message-qpr.component'), 60_000);

it.each<{ phone: string; answers: Answers; allows?: boolean; alerts: number; last: string }>([
  { phone: 'that needs nothing', answers: {}, alerts: 0, last: 'isOverlayRequired' },
  { phone: 'that needs the overlay', answers: overlay, alerts: 1, last: 'requestOverlay' },
  {
    phone: 'whose owner declines the overlay',
    answers: overlay,
    allows: false,
    alerts: 1,
    last: 'isOverlayGranted',
  },
  {
    phone: 'whose owner declines the automatic start',
    answers: { ...autostart, ...overlay },
    allows: false,
    alerts: 1,
    last: 'hasAutostartEverRequested',
  },
  {
    phone: 'of the maker with permissions of its own',
    answers: { ...xiaomi, requestXiaomiPerms: true, ...overlay },
    alerts: 0,
    last: 'requestOverlay',
  },
  {
    phone: 'that lacks the permissions of its maker',
    answers: { ...xiaomi, requestXiaomiPerms: 'xiaomi', ...overlay },
    alerts: 0,
    last: 'requestOverlay',
  },
  {
    phone: 'that fails to open its settings',
    answers: { ...xiaomi, requestXiaomiPerms: 'broken', ...overlay },
    alerts: 0,
    last: 'requestXiaomiPerms',
  },
])('asks for what is missing: a phone $phone', async ({ answers, allows = true, alerts, last }) => {
  const asked: string[] = [];
  const answer = (question: string) => () => {
    asked.push(question);
    const result = answers[question];
    return typeof result === 'boolean'
      ? Promise.resolve({ result })
      : Promise.reject(new Error(result ?? 'no answer'));
  };
  const CallService = new Proxy({}, { get: (_, question: string) => answer(question) });
  vi.stubGlobal('pluginDoubles', { CallService });
  const modal = { onDidDismiss: () => Promise.resolve({ data: allows }) };
  const open = vi.fn(() => Promise.resolve(modal));
  TestBed.configureTestingModule({
    providers: [{ provide: ModalOpenerService, useValue: { open } }],
  });
  await TestBed.inject(QprService).isProminentApproved();
  expect(open).toHaveBeenCalledTimes(alerts);
  expect(asked.at(-1)).toBe(last);
  vi.unstubAllGlobals();
});
