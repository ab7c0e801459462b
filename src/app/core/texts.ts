/** "AV. LOS OLIVOS" becomes "Av. Los Olivos". */
export const toTitleCase = (text: string) =>
  text
    .toLowerCase()
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

/** Back ends fill address fields that nobody has filled in. */
export const cleanPlaceholderText = (text: string | null | undefined) =>
  !text || ['NA', 'NN', '.', '-'].includes(text.trim().toUpperCase()) ? '' : text;
