import { director, log } from '#engine';
import { LanguageFun, translate } from './LanguageFun';
import { toTraditional } from './traditional';

const PLACEHOLDER = /%[ds]/g;

function inserted(value: unknown): string {
  if (typeof value !== 'string') return String(value);
  return director.languageCode === 'tc' ? toTraditional(value) : LanguageFun.check(value);
}

/**
 * Puts the arguments into the translated format: a number takes the next "%d" or "%s", any other value the next
 * "%s". Inserted values are never searched for placeholders.
 */
export function formatStr(format?: unknown, ...values: unknown[]): string {
  if (format === undefined) return '';
  const text = translate(format as string);
  if (typeof format !== 'string' || !text.match(PLACEHOLDER)) return [text, ...values].join(' ');

  const literals = text.split(PLACEHOLDER);
  const slots: string[] = text.match(PLACEHOLDER) ?? [];
  const filled = slots.map(() => false);
  for (const value of values) {
    const slot = slots.findIndex((kind, i) => !filled[i] && (kind === '%s' || typeof value === 'number'));
    if (slot < 0) {
      log.warn('多余参数:', value);
      continue;
    }
    filled[slot] = true;
    slots[slot] = inserted(value);
  }
  return literals.reduce((joined, literal, i) => joined + slots[i - 1] + literal);
}
