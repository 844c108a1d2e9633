import { readFileSync } from 'node:fs';
import { parseSync } from 'vite';
import { TRANSLATION_LANGUAGES } from '#game/config/languageCfg';
import { tables } from '../../assets/tables';
import { containsChinese, getTranslatableTexts } from '../../assets/tables/facts/translatableTexts';
import { testPanelTranslations } from '../../assets/tables/language/testPanel';
import { findSourceFiles } from '../assets/sources';

interface SourceText {
  text: string;
  /** The file and the line of the text. */
  location: string;
}

type SyntaxNode = { type: string; start: number; [part: string]: unknown };

/** Text in calls to these functions is for the console or for developers, not for players. */
const LOGGING_FUNCTION_PATTERN = /^(log|Log|console|.*Error)$/;

const TEXTS_EXEMPT_FROM_TRANSLATION = new Set([
  // Channel names in analytics reports.
  '微信小游戏',
  '自家聚合安卓',
  // Texts that Chinese platforms display with a shared link.
  '长龙短剑',
  '割草',
  '肉鸽',
  '休闲',
  // Bilingual texts, which are displayed if the tables with the translations can't be loaded.
  '加载失败，点击重试\nLoading failed. Tap to try again.',
  '仍在加载，点击重新开始\nStill loading. Tap to start over.',
]);

const SOURCE_FOLDERS = ['src/game', 'assets/prefabs', 'assets/scenes'];
/**
 * Folders with Chinese texts that players don't see: single characters that are used as data, and reports to the
 * backend server.
 */
const IGNORED_FOLDERS = ['language/', 'sdk/QuorinSdk/platform/'];

/** Returns the first name in a call, for example `log` for `log.info(…)`. */
function getCalledObjectName(node: SyntaxNode): string {
  let called = node.callee as SyntaxNode;
  while (called.type === 'MemberExpression') called = called.object as SyntaxNode;
  return String(called.name ?? '');
}

/** Returns the text of a syntax node. In a template, %s stands for each inserted value. */
function getNodeText(node: SyntaxNode): string | undefined {
  if (node.type === 'Literal' || node.type === 'JSXText')
    return typeof node.value === 'string' ? node.value.trim() : undefined;
  if (node.type === 'TemplateLiteral') {
    const parts = node.quasis as { value: { cooked: string } }[];
    return parts.map(({ value }) => value.cooked).join('%s');
  }
  return undefined;
}

function isNeverShownToPlayers(node: SyntaxNode): boolean {
  if (node.type === 'CallExpression' || node.type === 'NewExpression')
    return LOGGING_FUNCTION_PATTERN.test(getCalledObjectName(node));
  // Names of nodes are never displayed. They only exist so that code can find the nodes.
  return node.type === 'JSXAttribute' && (node.name as SyntaxNode).name === 'name';
}

function collectTexts(node: unknown, foundTexts: { text: string; at: number }[]): void {
  if (Array.isArray(node)) for (const part of node) collectTexts(part, foundTexts);
  else if (typeof node === 'object' && node !== null && 'type' in node) {
    const syntax = node as SyntaxNode;
    if (isNeverShownToPlayers(syntax)) return;
    const text = getNodeText(syntax);
    if (text && containsChinese(text) && !TEXTS_EXEMPT_FROM_TRANSLATION.has(text))
      foundTexts.push({ text, at: syntax.start });
    for (const part of Object.values(syntax)) collectTexts(part, foundTexts);
  }
}

/** Returns every Chinese text in code and prefabs that players can read. */
function findTextsInSource(): SourceText[] {
  const sources = SOURCE_FOLDERS.flatMap((folder) => findSourceFiles(folder, /\.tsx?$/));
  return sources
    .filter(({ path }) => !IGNORED_FOLDERS.some((folder) => path.startsWith(folder)))
    .flatMap(({ fullPath }) => {
      const source = readFileSync(fullPath, 'utf8');
      if (!containsChinese(source)) return [];
      const foundTexts: { text: string; at: number }[] = [];
      collectTexts(parseSync(fullPath, source).program, foundTexts);
      const getLine = (position: number) => source.slice(0, position).split('\n').length;
      return foundTexts.map(({ text, at }) => ({ text, location: `${fullPath}:${getLine(at)}` }));
    });
}

/** Whether a translation still contains Chinese. Japanese is left out, because it uses some of the same characters. */
const hasUntranslatedChinese = (text: string, language: string): boolean =>
  language !== 'jp' && containsChinese(text);

/**
 * Returns the texts whose translation is incomplete. Many translations are built by rules, which leave unknown parts
 * unchanged.
 */
const findIncompleteTranslations = (): SourceText[] =>
  tables.language
    .filter(({ id }) => !Object.hasOwn(testPanelTranslations, id))
    .flatMap(({ id, ...texts }) =>
      TRANSLATION_LANGUAGES.filter(
        (language) => !texts[language] || hasUntranslatedChinese(texts[language], language),
      ).map((language) => ({ text: id, location: `${language} "${texts[language]}"` })),
    );

/** Returns the texts from tables, code and prefabs that have no translation, or only an incomplete one. */
export function findMissingTranslations(): SourceText[] {
  const translatedTexts = new Set(tables.language.map(({ id }) => id));
  const texts = [
    ...getTranslatableTexts(tables).map((text) => ({ text, location: 'tables' })),
    ...findTextsInSource(),
  ];
  const missing = texts.filter(({ text }) => !translatedTexts.has(text));
  // A name without a translation also breaks all translations that contain it, so it is reported first.
  return missing.length > 0 ? missing : findIncompleteTranslations();
}
