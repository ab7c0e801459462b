/** "AV. LOS OLIVOS" becomes "Av. Los Olivos". */
export const toTitleCase = (text: string) =>
  text
    .toLowerCase()
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

/** Escapes a text from outside, so that it can be placed inside markup. */
export const asMarkup = (text: string) =>
  text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Removes placeholders such as "NA" or "-", which back ends write into empty address fields. */
export const cleanPlaceholderText = (text: string | null | undefined) =>
  !text || /^\s*(na|nn|\.|-)\s*$/i.test(text) ? '' : text;
