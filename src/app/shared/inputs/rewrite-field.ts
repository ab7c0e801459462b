/** Changes what a field shows; its caret stays behind the same characters. */
export function rewriteField(field: HTMLInputElement, change: (text: string) => string): void {
  const value = change(field.value);
  if (value === field.value) return;
  const caret = change(field.value.slice(0, field.selectionStart ?? undefined)).length;
  field.value = value;
  field.setSelectionRange(caret, caret);
}
