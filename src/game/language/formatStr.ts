import { director, log } from '#engine';
import { LanguageFun, translate } from './LanguageFun';

const PLACEHOLDER_PATTERN = /%[ds]/g;

function translateValue(value: unknown): string {
  if (typeof value !== 'string') return String(value);
  return director.languageCode === 'tc' ? translate(value) : LanguageFun.check(value);
}

/**
 * Translates the format and inserts the values. A number replaces the next "%d" or "%s", any other value the next "%s".
 * Placeholders within inserted values are not replaced.
 */
export function formatStr(format?: unknown, ...values: unknown[]): string {
  if (format === undefined) return '';
  const text = translate(format as string);
  const placeholders = text.match(PLACEHOLDER_PATTERN);
  if (typeof format !== 'string' || !placeholders) return [text, ...values].join(' ');

  // The text for each placeholder. A placeholder without a value stays unchanged.
  const replacements: string[] = [];
  for (const value of values) {
    const isFree = (placeholder: string, i: number) =>
      replacements[i] === undefined && (placeholder === '%s' || typeof value === 'number');
    const slot = placeholders.findIndex(isFree);
    if (slot < 0) log.warn('多余参数:', value);
    else replacements[slot] = translateValue(value);
  }
  let nextIndex = 0;
  return text.replace(PLACEHOLDER_PATTERN, (placeholder) => replacements[nextIndex++] ?? placeholder);
}
