import type { Platform } from '../core/platform';

export const copyText: Platform['copyText'] = async (text, method) => {
  if (method !== 'field') {
    try {
      await navigator.clipboard.writeText(text);
      return 'clipboard';
    } catch {}
  }
  return copyUsingTextArea(text) ? 'field' : 'none';
};

/**
 * Copies the text with the help of a selected text field. This also works on pages without HTTPS, which have no access
 * to the clipboard.
 */
function copyUsingTextArea(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    field.remove();
  }
}
