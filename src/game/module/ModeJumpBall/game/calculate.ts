import { log } from '#engine';

const RULES: Record<string, (count: number, by: number) => number> = {
  '+': (count, by) => count + by,
  '-': (count, by) => count - by,
  '*': (count, by) => count * by,
  '/': (count, by) => count / by,
};

/** What a cell's text, as "+5" or "/2", makes of so many balls: whole ones. */
export function calculate(count: number, text: string): number {
  const [sign = '', by = ''] = text.match(/\d+|[-+*/]/g) ?? [];
  const rule = RULES[sign];
  if (rule && by) return Math.floor(rule(count, Number(by)));
  log.error('字符串中不包含运算符', text);
  return count;
}
