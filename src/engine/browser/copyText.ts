/** Which way the text went into the clipboard; 'none' when the browser lets no way through. */
export async function copyText(text: string): Promise<'clipboard' | 'field' | 'none'> {
  try {
    await navigator.clipboard.writeText(text);
    return 'clipboard';
  } catch {
    return copyFromField(text) ? 'field' : 'none';
  }
}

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
