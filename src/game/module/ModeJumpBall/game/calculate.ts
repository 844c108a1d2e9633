import { log } from '#engine';

const OPERATION_BY_SIGN: Record<string, (count: number, by: number) => number> = {
  '+': (count, operand) => count + operand,
  '-': (count, operand) => count - operand,
  '*': (count, operand) => count * operand,
  '/': (count, operand) => count / operand,
};

/** Applies a cell's text, such as "+5" or "/2", to the number of balls. The result is rounded down. */
export function calculate(count: number, text: string): number {
  const [sign = '', operand = ''] = text.match(/\d+|[-+*/]/g) ?? [];
  const operation = OPERATION_BY_SIGN[sign];
  if (operation && operand) return Math.floor(operation(count, Number(operand)));
  log.error('字符串中不包含运算符', text);
  return count;
}
