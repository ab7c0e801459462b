/**
 * Label of the holder's own lines. Analytics get the labels, too. The pages for errors and refusals have other texts
 * after this choice.
 */
export const OWN_LINES = 'Tus líneas postpago';

export type Way = 1 | 2 | 3 | 4;

/** Ways to add a line, with their names in analytics. */
export const WAYS: readonly { value: Way; label: string; event: string }[] = [
  { value: 1, label: OWN_LINES, event: 'tus lineas postpago' },
  { value: 2, label: 'Nueva línea', event: 'nueva linea' },
  { value: 3, label: 'Línea de otro titular', event: 'linea de otro titular' },
  { value: 4, label: 'Línea de otro operador', event: 'linea de otro operador' },
];
