import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { GlobalUtils } from './global-utils';

it.each([
  { question: { isLogout: false }, answers: [false, false, true] },
  { question: { isLogout: true }, answers: [false, false, true] },
])('only the last button of a question means yes: $question', async ({ question, answers }) => {
  let tapped = 0;
  const create = ({ buttons }: { buttons: { role: string }[] }) => ({
    present: () => Promise.resolve(),
    onWillDismiss: () => Promise.resolve(),
    onDidDismiss: () => Promise.resolve({ role: buttons[tapped].role }),
  });
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), { provide: AlertController, useValue: { create } }],
  });
  for (; tapped < answers.length; tapped++)
    expect(await TestBed.inject(GlobalUtils).confirmationAlert('¿Seguro?', question)).toBe(
      answers[tapped],
    );
});
