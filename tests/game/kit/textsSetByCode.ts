import { readFileSync } from 'node:fs';
import { type ESTree, parseSync, Visitor } from 'vite';
import { type Component, Label, type Node, RichText } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { findSourceFiles } from '../../../tools/assets/sources';

/** Texts that a class assigns to one of its fields, or to the element at index `place` if the field is an array. */
interface TextAssignment {
  name: string;
  place?: number;
  possibleTexts: string[];
}

/** A text field of a view, and the texts that the view's code assigns to it. */
export interface TextSetByCode {
  textComponent: Label | RichText;
  possibleTexts: readonly (string | undefined)[];
}

/** The number that replaces `%d` in texts. No real number in these texts is wider. */
const PLACEHOLDER_NUMBER = 99;

/** Returns the texts that an expression can evaluate to. Texts from variables and other functions aren't found. */
function getPossibleTexts(node: ESTree.Argument): string[] {
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'string' ? [node.value] : [];
    case 'ConditionalExpression':
      return [...getPossibleTexts(node.consequent), ...getPossibleTexts(node.alternate)];
    case 'LogicalExpression':
      return [...getPossibleTexts(node.left), ...getPossibleTexts(node.right)];
    case 'CallExpression':
      return 'name' in node.callee && node.callee.name === 'formatStr'
        ? getPossibleTexts(node.arguments[0])
        : [];
    default:
      return [];
  }
}

/** Returns the field of an expression like `this.hint` or `this.labelArr[0]`. */
function getAssignedField(node: ESTree.Expression): Omit<TextAssignment, 'possibleTexts'> | undefined {
  if (node.type !== 'MemberExpression') return undefined;
  const { object, property } = node;
  if (object.type === 'ThisExpression' && property.type === 'Identifier') return { name: property.name };
  const isIndex = property.type === 'Literal' && typeof property.value === 'number';
  const list = isIndex && getAssignedField(object);
  return list ? { ...list, place: property.value as number } : undefined;
}

/** Texts that the code of each class assigns to its fields, by class name. */
const textAssignmentsByClass = new Map<string, TextAssignment[]>();
for (const { fullPath } of findSourceFiles('src/game', /\.ts$/)) {
  let own: TextAssignment[] = [];
  new Visitor({
    ClassDeclaration({ id }) {
      own = [];
      textAssignmentsByClass.set(id!.name, own);
    },
    AssignmentExpression({ left, right }) {
      if (left.type !== 'MemberExpression' || left.property.type !== 'Identifier') return;
      const field = /^(string|text)$/.test(left.property.name) && getAssignedField(left.object);
      const texts = getPossibleTexts(right).filter((text) => text && !text.includes('%s'));
      if (field && texts.length > 0) own.push({ ...field, possibleTexts: texts });
    },
  }).visit(parseSync(fullPath, readFileSync(fullPath, 'utf8')).program);
}

function getTextAssignments(component: Component): TextAssignment[] {
  const found: TextAssignment[] = [];
  for (let type = component.constructor; type.name; type = Object.getPrototypeOf(type))
    found.push(...(textAssignmentsByClass.get(type.name) ?? []));
  return found;
}

function fillInPlaceholderNumbers(text: string): string {
  const numbers = text.match(/%d/g) ?? [];
  return numbers.length > 0 ? formatStr(text, ...numbers.map(() => PLACEHOLDER_NUMBER)) : text;
}

/**
 * Returns the text fields of all components on this node and below it. Each field comes with the texts that the
 * component's code assigns to it.
 */
export function findTextsSetByCode(node: Node): TextSetByCode[] {
  const own = node.components.flatMap((component) =>
    getTextAssignments(component).flatMap(({ name, place, possibleTexts }) => {
      const value = (component as unknown as Record<string, unknown>)[name];
      const field = place === undefined ? value : (value as unknown[] | undefined)?.[place];
      const isText = field instanceof Label || field instanceof RichText;
      return isText
        ? [{ textComponent: field, possibleTexts: possibleTexts.map(fillInPlaceholderNumbers) }]
        : [];
    }),
  );
  return [...own, ...node.children.flatMap(findTextsSetByCode)];
}
