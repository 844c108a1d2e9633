import { director, log } from '#engine';
import { LanguageFun, translate } from './LanguageFun';

const PLACEHOLDER = /%[ds]/g;

function inserted(value: unknown): string {
  if (typeof value !== 'string') return String(value);
  return director.languageCode === 'tc' ? translate(value) : LanguageFun.check(value);
}

/**
 * Puts the arguments into the translated format: a number takes the next "%d" or "%s", any other value the next
 * "%s". Inserted values are never searched for placeholders.
 */
export function formatStr(format?: unknown, ...values: unknown[]): string {
  if (format === undefined) return '';
  const text = translate(format as string);
  const slots = text.match(PLACEHOLDER);
  if (typeof format !== 'string' || !slots) return [text, ...values].join(' ');

  // What comes into each slot; one without a value stays as it is.
  const filled: string[] = [];
  for (const value of values) {
    const isFree = (kind: string, i: number) =>
      filled[i] === undefined && (kind === '%s' || typeof value === 'number');
    const slot = slots.findIndex(isFree);
    if (slot < 0) log.warn('多余参数:', value);
    else filled[slot] = inserted(value);
  }
  let next = 0;
  return text.replace(PLACEHOLDER, (kind) => filled[next++] ?? kind);
}
