import { expect, it } from 'vitest';
import { assets, director, instantiate, Node, Prefab, RichText } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { TRANSLATION_LANGUAGES } from '#game/config/languageCfg';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { showBuffDescription } from '#game/module/fight/ui/showBuffDescription';
import { createGameWithAllClasses } from './createGameWithAllClasses';
import { getVisibleBuffRows, possibleTextsByView } from './fieldTexts';
import { layOutView, viewPaths } from './layOutView';
import { measureTextWidth } from './measureTextWidth';
import { findTextsSetByCode, type TextSetByCode } from './textsSetByCode';
import { MIN_TEXT_SCALE, type TextProblem, ViewTextChecker } from './ViewTextChecker';

/** Buttons for certain platforms, which are never shown at the same time. */
const PLATFORM_BUTTON_NAMES = [
  'btn_cbl_tt',
  'btn_desk_tt',
  'btn_ksset',
  'btn_shareGift',
  'btn_liveCode',
  'btn_share',
];

/** Returns the texts that don't fit into a view, including texts that the view's code writes. */
async function findTextProblemsInView(path: string, game: HeadlessGame): Promise<TextProblem[]> {
  const textsSetByCode: TextSetByCode[] = [];
  const screenNode = await layOutView(path, game, (view) => textsSetByCode.push(...findTextsSetByCode(view)));
  const [root] = screenNode.children;
  for (const name of PLATFORM_BUTTON_NAMES) root.getChildByPath(`content/LeftBox/${name}`)?.setActive(false);
  const view = new ViewTextChecker(root);
  await game.runFrames(3);
  const problemsFound = view.findProblems();
  for (const [end, texts] of Object.entries(possibleTextsByView[path] ?? {})) {
    const field = view.find(end);
    if (!field) throw new Error(`${path} has no text ${end}`);
    textsSetByCode.push({ textComponent: field, possibleTexts: texts() });
  }
  for (const { textComponent, possibleTexts } of textsSetByCode) {
    const originalText = textComponent.string;
    for (const text of new Set(possibleTexts)) {
      if (textComponent instanceof RichText) textComponent.text = text ?? '';
      else textComponent.string = text ?? '';
      await game.runFrame();
      problemsFound.push(...view.findProblems(textComponent));
    }
    textComponent.string = originalText;
  }
  screenNode.destroy();
  await game.runFrame();
  return problemsFound;
}

/**
 * Returns the boost texts that don't fit on a card. Cards choose the largest font size for which they have enough
 * space.
 */
async function findBoostCardProblems(path: string, game: HeadlessGame): Promise<TextProblem[]> {
  const loading = assets.load(path, Prefab);
  await game.runUntilIdle();
  const card = instantiate(await loading);
  director.scene.addChild(card);
  const item = card.getComponent(BuffCardItem)!;
  const problemsFound: TextProblem[] = [];
  for (const row of getVisibleBuffRows()) {
    item.setInfo(row, 0);
    await game.runFrame();
    const { desc, skillname } = item;
    const excessHeight = Math.round(desc.node.height - desc.node.parent!.height);
    if (excessHeight > 0)
      problemsFound.push({ path: '/desc', text: desc.string, description: `is ${excessHeight} px too high` });
    if (skillname.displayedFontSize < MIN_TEXT_SCALE * skillname.fontSize) {
      problemsFound.push({ path: '/skillname', text: skillname.string, description: 'shrinks too far' });
    }
  }
  card.destroy();
  return problemsFound;
}

/**
 * Returns the boost descriptions above dragons that need more than two lines. A third line would cover the dragon's
 * numbers.
 */
async function findDragonTextProblems(game: HeadlessGame): Promise<TextProblem[]> {
  const problemsFound: TextProblem[] = [];
  const drops = Cfg.bagMonsterLv.getArray().flatMap(({ dropExpRatio }) => dropExpRatio ?? []);
  const pools = new Set(drops.filter(([item]) => item === Item.buffDrop).map((drop) => drop[3]));
  for (const id of [...pools].flatMap((pool) => Cfg.PoolList.get(pool)!.Pool[0])) {
    const bubble = new Node();
    director.scene.addChild(bubble);
    showBuffDescription(bubble, Cfg.Buff.get(id)!.desc);
    await game.runFrame();
    const text = bubble.getComponentInChildren(RichText)!;
    const lines = Math.round(text.node.height / text.lineHeight);
    if (lines > 2)
      problemsFound.push({ path: 'a dragon', text: text.string, description: `takes ${lines} lines` });
    bubble.destroy();
  }
  return problemsFound;
}

const BUFF_CARD_PREFAB_PATH = 'ui/buff/BuffCardItem';

async function findAllTextProblems(language: string): Promise<TextProblem[]> {
  const game = await createGameWithAllClasses(language);
  game.platform.measureTextWidth = measureTextWidth;
  const problemsFound: TextProblem[] = [];
  for (const path of viewPaths) {
    if (path.startsWith('ui/test/')) continue;
    const own =
      path === BUFF_CARD_PREFAB_PATH
        ? await findBoostCardProblems(path, game)
        : await findTextProblemsInView(path, game);
    problemsFound.push(...own.map((textProblem) => ({ ...textProblem, path: path + textProblem.path })));
  }
  problemsFound.push(...(await findDragonTextProblems(game)));
  game.end();
  return problemsFound;
}

/**
 * Overlaps that also exist in Chinese, the language of the original design. They are fine, because the overlapping
 * texts are never shown together.
 */
const overlapsInChinese = new Set(
  (await findAllTextProblems('zh'))
    .filter(({ isOverlap }) => isOverlap)
    .map(({ path, description }) => path + description),
);

it.each([...TRANSLATION_LANGUAGES, 'tc'])(
  'every text fits into its view in the language %s',
  async (language) => {
    const problemsFound = (await findAllTextProblems(language)).filter(
      ({ path, description }) => !overlapsInChinese.has(path + description),
    );
    const problems = problemsFound.map(
      ({ path, text, description }) => `"${text}" in ${path} ${description}`,
    );
    expect([...new Set(problems)]).toEqual([]);
  },
);
