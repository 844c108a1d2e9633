import { readFileSync } from 'node:fs';
import { type ESTree, parseSync, Visitor } from 'vite';
import { type Component, Label, type Node, RichText } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { sourceFiles } from '../../../tools/assets/sources';

/** What a class writes into the text that one of its fields holds, or one of a list. */
interface Writing {
  name: string;
  place?: number;
  texts: string[];
}

/** A text of a view, with what its code writes there. */
export interface WrittenText {
  field: Label | RichText;
  texts: readonly (string | undefined)[];
}

/** As wide as numbers come. */
const NUMBER = 99;

/** The texts that an expression may give; what it takes from elsewhere isn't known here. */
function textsOf(node: ESTree.Argument): string[] {
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'string' ? [node.value] : [];
    case 'ConditionalExpression':
      return [...textsOf(node.consequent), ...textsOf(node.alternate)];
    case 'LogicalExpression':
      return [...textsOf(node.left), ...textsOf(node.right)];
    case 'CallExpression':
      return 'name' in node.callee && node.callee.name === 'formatStr' ? textsOf(node.arguments[0]) : [];
    default:
      return [];
  }
}

/** `this.hint`, or `this.labelArr[0]`. */
function fieldOf(node: ESTree.Expression): Omit<Writing, 'texts'> | undefined {
  if (node.type !== 'MemberExpression') return undefined;
  const { object, property } = node;
  if (object.type === 'ThisExpression' && property.type === 'Identifier') return { name: property.name };
  const isPlace = property.type === 'Literal' && typeof property.value === 'number';
  const list = isPlace && fieldOf(object);
  return list ? { ...list, place: property.value as number } : undefined;
}

/** By the names of their classes. */
const writings = new Map<string, Writing[]>();
for (const { file } of sourceFiles('src/game', /\.ts$/)) {
  let own: Writing[] = [];
  new Visitor({
    ClassDeclaration({ id }) {
      own = [];
      writings.set(id!.name, own);
    },
    AssignmentExpression({ left, right }) {
      if (left.type !== 'MemberExpression' || left.property.type !== 'Identifier') return;
      const field = /^(string|text)$/.test(left.property.name) && fieldOf(left.object);
      const texts = textsOf(right).filter((text) => text && !text.includes('%s'));
      if (field && texts.length > 0) own.push({ ...field, texts });
    },
  }).visit(parseSync(file, readFileSync(file, 'utf8')).program);
}

function writingsOf(component: Component): Writing[] {
  const found: Writing[] = [];
  for (let type = component.constructor; type.name; type = Object.getPrototypeOf(type))
    found.push(...(writings.get(type.name) ?? []));
  return found;
}

function filled(text: string): string {
  const numbers = text.match(/%d/g) ?? [];
  return numbers.length > 0 ? formatStr(text, ...numbers.map(() => NUMBER)) : text;
}

/** The texts into which the components below the node write by their own code. */
export function writtenIn(node: Node): WrittenText[] {
  const own = node.components.flatMap((component) =>
    writingsOf(component).flatMap(({ name, place, texts }) => {
      const value = (component as unknown as Record<string, unknown>)[name];
      const field = place === undefined ? value : (value as unknown[] | undefined)?.[place];
      const isText = field instanceof Label || field instanceof RichText;
      return isText ? [{ field, texts: texts.map(filled) }] : [];
    }),
  );
  return [...own, ...node.children.flatMap(writtenIn)];
}
