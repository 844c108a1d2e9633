import type { Host } from '../core/host';

export const copyText: Host['copyText'] = async (text, way) => {
  if (way !== 'field') {
    try {
      await navigator.clipboard.writeText(text);
      return 'clipboard';
    } catch {}
  }
  return copyFromField(text) ? 'field' : 'none';
};

/** Pages without a safe address have no clipboard of their own, but may copy what is selected. */
function copyFromField(text: string): boolean {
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
