import type { Page } from '@playwright/test';
import { expect, open, pressBack, test } from '../journey.ts';
import { follow } from './form-steps.ts';
import { REQUESTS } from './all-requests.ts';

const MENU = 'Solicitudes';
const inView = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');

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

    const [, address = ''] = /^\/(.*)$/.exec(new URL(page.url()).pathname) ?? [];
    await pressBack(page); // skips the form, which was sent
    await expect(page).not.toHaveURL(new RegExp(address));
    await expect(inView(page).getByRole('button', { name: flow.send })).toHaveCount(0);
    if (flow.summary) {
      await open(page, `/extranet/assistance-request-summary/${flow.summary}`);
      await expect(page).toHaveURL(/assistance-request-options$/);
      await page.goto(`/extranet/assistance-request-summary/${flow.summary}`);
      await shows(MENU);
    }
    expect(sent).toHaveLength(1);
  });
