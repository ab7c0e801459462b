import { getInternetResetMessages } from './reset-messages';

it.each([
  ['LENTITUD', ['RESET', 'RESET_VELOCIDAD'], 'regularizar la velocidad'],
  ['LENTITUD', ['RESET', 'CREATED'], 'reiniciando tu módem'],
  ['LENTITUD', ['RESET_LENTITUD', null], 'regularizar la velocidad'],
  ['WIFI', ['RESET', null], 'reiniciando tu módem'],
  [null, ['RESET', null], 'reiniciando tu módem'],
])('for the problem %s, a ticket with the statuses %j shows: %s', (useCase, statuses, words) => {
  expect(getInternetResetMessages(useCase, ...statuses)[0].boxInfo).toContain(words);
});
