import { readFileSync } from 'node:fs';
import { parseSync } from 'vite';
import { tables } from '../../assets/tables';
import { isChinese, shownTexts } from '../../assets/tables/facts/shownTexts';
import { testPanel } from '../../assets/tables/language/testPanel';
import { sourceFiles } from '../assets/sources';

interface SourceText {
  text: string;
  /** File and line. */
  where: string;
}

type SyntaxNode = { type: string; start: number; [part: string]: unknown };

/** What is said to these goes to the console or to whoever mends the game, not to players. */
const NOT_TO_PLAYERS = /^(log|Log|console|.*Error)$/;

const NEEDS_NO_ROW = new Set([
  // Names of channels in reports.
  '微信小游戏',
  '自家聚合安卓',
  // What a Chinese host shows beside a share.
  '长龙短剑',
  '割草',
  '肉鸽',
  '休闲',
  // In both languages, for the case that the tables themselves are missing.
  '加载失败，点击重试\nLoading failed. Tap to try again.',
  '仍在加载，点击重新开始\nStill loading. Tap to start over.',
]);

const FOLDERS = ['src/game', 'assets/prefabs', 'assets/scenes'];
/** The language layer handles single characters as data; reports go to the back office. */
const NOT_SHOWN = ['language/', 'sdk/QuorinSdk/platform/'];

/** The name at the left end of what is called: `log` in `log.info(…)`. */
function calledName(node: SyntaxNode): string {
  let called = node.callee as SyntaxNode;
  while (called.type === 'MemberExpression') called = called.object as SyntaxNode;
  return String(called.name ?? '');
}

/** The texts of one syntax node; a template gives its whole text with %s for what is put in. */
function textOf(node: SyntaxNode): string | undefined {
  if (node.type === 'Literal' || node.type === 'JSXText')
    return typeof node.value === 'string' ? node.value.trim() : undefined;
  if (node.type === 'TemplateLiteral') {
    const parts = node.quasis as { value: { cooked: string } }[];
    return parts.map(({ value }) => value.cooked).join('%s');
  }
  return undefined;
}

function isSkipped(node: SyntaxNode): boolean {
  if (node.type === 'CallExpression' || node.type === 'NewExpression')
    return NOT_TO_PLAYERS.test(calledName(node));
  // Nodes are found by their name.
  return node.type === 'JSXAttribute' && (node.name as SyntaxNode).name === 'name';
}

function collect(node: unknown, found: { text: string; at: number }[]): void {
  if (Array.isArray(node)) for (const part of node) collect(part, found);
  else if (typeof node === 'object' && node !== null && 'type' in node) {
    const syntax = node as SyntaxNode;
    if (isSkipped(syntax)) return;
    const text = textOf(syntax);
    if (text && isChinese(text) && !NEEDS_NO_ROW.has(text)) found.push({ text, at: syntax.start });
    for (const part of Object.values(syntax)) collect(part, found);
  }
}

/** Every Chinese text in code and prefabs that players read. */
function sourceTexts(): SourceText[] {
  const sources = FOLDERS.flatMap((folder) => sourceFiles(folder, /\.tsx?$/));
  return sources
    .filter(({ path }) => !NOT_SHOWN.some((folder) => path.startsWith(folder)))
    .flatMap(({ file }) => {
      const source = readFileSync(file, 'utf8');
      if (!isChinese(source)) return [];
      const found: { text: string; at: number }[] = [];
      collect(parseSync(file, source).program, found);
      const lineOf = (at: number) => source.slice(0, at).split('\n').length;
      return found.map(({ text, at }) => ({ text, where: `${file}:${lineOf(at)}` }));
    });
}

const LANGUAGES = ['en', 'vn', 'jp', 'kr'] as const;

/** Japanese is written with some of the same characters. */
const isLeftChinese = (text: string, language: string): boolean => language !== 'jp' && isChinese(text);

/** Translations that were only begun: rules build many of them, and leave what they don't know as it was. */
const halfTranslated = (): SourceText[] =>
  tables.language
    .filter(({ id }) => !Object.hasOwn(testPanel, id))
    .flatMap(({ id, ...texts }) =>
      LANGUAGES.filter((language) => !texts[language] || isLeftChinese(texts[language], language)).map(
        (language) => ({ text: id, where: `${language} "${texts[language]}"` }),
      ),
    );

/** Texts of tables, code and prefabs that the language table doesn't know, or knows in part. */
export function missingTranslations(): SourceText[] {
  const known = new Set(tables.language.map(({ id }) => id));
  const texts = [...shownTexts(tables).map((text) => ({ text, where: 'tables' })), ...sourceTexts()];
  const missing = texts.filter(({ text }) => !known.has(text));
  // A name without a translation spoils all that is built of it.
  return missing.length > 0 ? missing : halfTranslated();
}
