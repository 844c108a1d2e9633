import { expect, it } from 'vitest';
import { assets, director, instantiate, Node, Prefab, RichText } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { showBuffDescription } from '#game/module/fight/ui/showBuffDescription';
import { fieldTexts, getBoosts } from './fieldTexts';
import { gameStage } from './gameStage';
import { layOutView, views } from './layOutView';
import { measureTextWidth } from './letterWidths';
import { MIN_SCALE, type TextProblem, ViewTexts } from './ViewTexts';
import { findWrittenTexts, type WrittenText } from './writtenTexts';

/** Buttons for certain platforms, which are never shown at the same time. */
const HOST_BUTTONS = ['btn_cbl_tt', 'btn_desk_tt', 'btn_ksset', 'btn_shareGift', 'btn_liveCode', 'btn_share'];

/** Returns the texts that don't fit into a view, including texts that the view's code writes. */
async function findViewProblems(path: string, stage: Stage): Promise<TextProblem[]> {
  const written: WrittenText[] = [];
  const shown = await layOutView(path, stage, (view) => written.push(...findWrittenTexts(view)));
  const [root] = shown.children;
  for (const name of HOST_BUTTONS) root.getChildByPath(`content/LeftBox/${name}`)?.setActive(false);
  const view = new ViewTexts(root);
  await stage.frames(3);
  const found = view.findProblems();
  for (const [end, texts] of Object.entries(fieldTexts[path] ?? {})) {
    const field = view.find(end);
    if (!field) throw new Error(`${path} has no text ${end}`);
    written.push({ field, texts: texts() });
  }
  for (const { field, texts } of written) {
    const designed = field.string;
    for (const text of new Set(texts)) {
      if (field instanceof RichText) field.text = text ?? '';
      else field.string = text ?? '';
      await stage.frame();
      found.push(...view.findProblems(field));
    }
    field.string = designed;
  }
  shown.destroy();
  await stage.frame();
  return found;
}

/**
 * Returns the boost texts that don't fit on a card. Cards choose the largest font size for which they have enough
 * space.
 */
async function findCardProblems(path: string, stage: Stage): Promise<TextProblem[]> {
  const loading = assets.load(path, Prefab);
  await stage.idle();
  const card = instantiate(await loading);
  director.scene.addChild(card);
  const item = card.getComponent(BuffCardItem)!;
  const found: TextProblem[] = [];
  for (const row of getBoosts()) {
    item.setInfo(row, 0);
    await stage.frame();
    const { desc, skillname } = item;
    const high = Math.round(desc.node.height - desc.node.parent!.height);
    if (high > 0) found.push({ path: '/desc', text: desc.string, problem: `is ${high} px too high` });
    if (skillname.displayedFontSize < MIN_SCALE * skillname.fontSize) {
      found.push({ path: '/skillname', text: skillname.string, problem: 'shrinks too far' });
    }
  }
  card.destroy();
  return found;
}

/**
 * Returns the boost descriptions above dragons that need more than two lines. A third line would cover the dragon's
 * numbers.
 */
async function findDropProblems(stage: Stage): Promise<TextProblem[]> {
  const found: TextProblem[] = [];
  const drops = Cfg.bagMonsterLv.getArray().flatMap(({ dropExpRatio }) => dropExpRatio ?? []);
  const pools = new Set(drops.filter(([item]) => item === Item.buffDrop).map((drop) => drop[3]));
  for (const id of [...pools].flatMap((pool) => Cfg.PoolList.get(pool)!.Pool[0])) {
    const bubble = new Node();
    director.scene.addChild(bubble);
    showBuffDescription(bubble, Cfg.Buff.get(id)!.desc);
    await stage.frame();
    const text = bubble.getComponentInChildren(RichText)!;
    const lines = Math.round(text.node.height / text.lineHeight);
    if (lines > 2) found.push({ path: 'a dragon', text: text.string, problem: `takes ${lines} lines` });
    bubble.destroy();
  }
  return found;
}

const CARD_PREFAB = 'ui/buff/BuffCardItem';

async function findAllProblems(language: string): Promise<TextProblem[]> {
  const stage = await gameStage(language);
  stage.host.measureText = measureTextWidth;
  const found: TextProblem[] = [];
  for (const path of views) {
    if (path.startsWith('ui/test/')) continue;
    const own =
      path === CARD_PREFAB ? await findCardProblems(path, stage) : await findViewProblems(path, stage);
    found.push(...own.map((misfit) => ({ ...misfit, path: path + misfit.path })));
  }
  found.push(...(await findDropProblems(stage)));
  stage.end();
  return found;
}

/**
 * Overlaps that also exist in Chinese, the language of the original design. They are fine, because the overlapping
 * texts are never shown together.
 */
const expectedOverlaps = new Set(
  (await findAllProblems('zh'))
    .filter(({ isOverlap }) => isOverlap)
    .map(({ path, problem }) => path + problem),
);

it.each(['en', 'vn', 'jp', 'kr', 'tc'])(
  'every text fits into its view in the language %s',
  async (language) => {
    const found = (await findAllProblems(language)).filter(
      ({ path, problem }) => !expectedOverlaps.has(path + problem),
    );
    const problems = found.map(({ path, text, problem }) => `"${text}" in ${path} ${problem}`);
    expect([...new Set(problems)]).toEqual([]);
  },
);
