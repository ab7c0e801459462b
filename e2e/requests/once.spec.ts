import { expect, inView, open, pressBack, test } from '../journey.ts';
import { follow } from './form-steps.ts';
import { REQUESTS } from './all-requests.ts';

const MENU = 'Solicitudes';

for (const flow of REQUESTS)
  test(`${flow.request} is sent once, in spite of a double tap, a lost answer and a reload`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    const sent: string[] = [];
    page.on('request', (request) => {
      if (request.method() === 'POST' && request.url().endsWith(flow.operation))
        sent.push(request.url());
    });
    await signIn(flow.customer);
    await shows('¡Hola');
    await open(page, flow.from ?? '/intranet/deeplink/asistencia-solicitudes');
    await follow(page, flow.steps);
    await backEnd({ operation: flow.operation, lost: true });
    const button = (flow.isAsked ? page.locator('ion-modal') : inView(page).last()).getByRole(
      'button',
      { name: flow.send },
    );
    await expect(button).toBeEnabled();
    await button.evaluate((element: HTMLElement) => [0, 1].forEach(() => element.click()));
    await shows(flow.stopper);

    await pressBack(page); // skips the form, which was sent
    const next = inView(page).filter({ hasNotText: flow.stopper });
    await expect(next).toBeVisible();
    await expect(next.getByRole('button', { name: flow.send })).toHaveCount(0);
    if (flow.summary) {
      await open(page, `/extranet/assistance-request-summary/${flow.summary}`);
      await expect(page).toHaveURL(/assistance-request-options$/);
      await page.goto(`/extranet/assistance-request-summary/${flow.summary}`);
      await shows(MENU);
    }
    expect(sent).toHaveLength(1);
  });
