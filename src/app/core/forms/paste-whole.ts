/** A pasted number is never cut to the length of its field, where it would be another one: it comes in whole, without blanks and hyphens. */
export function pasteWhole(event: ClipboardEvent): void {
  const { target: field, clipboardData } = event;
  const text = clipboardData?.getData('text').trim() ?? '';
  if (!(field instanceof HTMLInputElement) || field.maxLength < 0 || !/^\+?[\d\s-]+$/.test(text)) return;
  const { selectionStart: start, selectionEnd: end } = field;
  if (start === null || end === null || field.value.length - (end - start) + text.length <= field.maxLength) return;
  event.preventDefault();
  field.setRangeText(text.replace(/[\s-]/g, ''), start, end, 'end');
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
}
