/** A PDF file of one page with these lines of text, in Base64. */
export function pdfOf(lines: readonly string[]): string {
  // Backslashes and parentheses delimit a PDF string, so each gets a backslash; `Td` then moves 24
  // points down for the next line.
  const text = lines.map((line) => `(${line.replace(/[\\()]/g, '\\$&')}) Tj 0 -24 Td`).join('\n');
  const stream = `BT /F1 14 Tf 56 760 Td\n${text}\nET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${stream.length} >>\nstream\n${stream}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, i) => {
    // An offset in characters equals one in bytes only because Latin-1 writes one byte for each;
    // the first object starts at 9.
    const place = file.length;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
    // Every entry must be exactly 20 bytes, including the blank before the line break.
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const end = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${end}\n%%EOF`;
  return Buffer.from(file, 'latin1').toString('base64');
}
