import { expect, it } from 'vitest';
import { assets, director, instantiate, Node, Prefab, RichText } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { describeBuff } from '#game/module/fight/ui/describeBuff';
import { boosts, fields } from './fields';
import { gameStage } from './gameStage';
import { layOut, views } from './layOut';
import { measureLetters } from './letterWidths';
import { type Misfit, SMALLEST, ViewTexts } from './ViewTexts';
import { type WrittenText, writtenIn } from './writtenTexts';

/** Ways that one host has, or another, but never all of them. */
const OF_HOSTS = ['btn_cbl_tt', 'btn_desk_tt', 'btn_ksset', 'btn_shareGift', 'btn_liveCode', 'btn_share'];

/** The texts of the view itself, and those that code writes into it. */
async function misfitsIn(path: string, stage: Stage): Promise<Misfit[]> {
  const written: WrittenText[] = [];
  const shown = await layOut(path, stage, (view) => written.push(...writtenIn(view)));
  const [root] = shown.children;
  for (const name of OF_HOSTS) root.getChildByPath(`content/LeftBox/${name}`)?.setActive(false);
  const view = new ViewTexts(root);
  await stage.frames(3);
  const found = view.misfits();
  for (const [end, texts] of Object.entries(fields[path] ?? {})) {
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
      found.push(...view.misfits(field));
    }
    field.string = designed;
  }
  shown.destroy();
  await stage.frame();
  return found;
}

/** Cards write as large as they have room for. */
async function misfitCards(path: string, stage: Stage): Promise<Misfit[]> {
  const loading = assets.load(path, Prefab);
  await stage.idle();
  const card = instantiate(await loading);
  director.scene.addChild(card);
  const item = card.getComponent(BuffCardItem)!;
  const found: Misfit[] = [];
  for (const row of boosts()) {
    item.setInfo(row, 0);
    await stage.frame();
    const { desc, skillname } = item;
    const high = Math.round(desc.node.height - desc.node.parent!.height);
    if (high > 0) found.push({ way: '/desc', text: desc.string, what: `is ${high} px too high` });
    if (skillname.shownFontSize < SMALLEST * skillname.fontSize) {
      found.push({ way: '/skillname', text: skillname.string, what: 'shrinks too far' });
    }
  }
  card.destroy();
  return found;
}

/** What dragons carry reads in two lines: a third lies on their numbers. */
async function misfitDrops(stage: Stage): Promise<Misfit[]> {
  const found: Misfit[] = [];
  const drops = Cfg.bagMonsterLv.getArray().flatMap(({ dropExpRatio }) => dropExpRatio ?? []);
  const pools = new Set(drops.filter(([item]) => item === Item.buffDrop).map((drop) => drop[3]));
  for (const id of [...pools].flatMap((pool) => Cfg.PoolList.get(pool)!.Pool[0])) {
    const bubble = new Node();
    director.scene.addChild(bubble);
    describeBuff(bubble, Cfg.Buff.get(id)!.desc);
    await stage.frame();
    const text = bubble.getComponentInChildren(RichText)!;
    const lines = Math.round(text.node.height / text.lineHeight);
    if (lines > 2) found.push({ way: 'a dragon', text: text.string, what: `takes ${lines} lines` });
    bubble.destroy();
  }
  return found;
}

const CARD = 'ui/buff/BuffCardItem';

async function allMisfits(language: string): Promise<Misfit[]> {
  const stage = await gameStage(language);
  stage.host.measureText = measureLetters;
  const found: Misfit[] = [];
  for (const path of views) {
    if (path.startsWith('ui/test/')) continue;
    const own = path === CARD ? await misfitCards(path, stage) : await misfitsIn(path, stage);
    found.push(...own.map((misfit) => ({ ...misfit, way: path + misfit.way })));
  }
  found.push(...(await misfitDrops(stage)));
  stage.end();
  return found;
}

/** Variants that take turns stand in one place also in the language in which the views are drawn. */
const takeTurns = new Set(
  (await allMisfits('zh')).filter(({ isMeeting }) => isMeeting).map(({ way, what }) => way + what),
);

it.each(['en', 'vn', 'jp', 'kr', 'tc'])('every text has room, in each view: %s', async (language) => {
  const found = (await allMisfits(language)).filter(({ way, what }) => !takeTurns.has(way + what));
  const told = found.map(({ way, text, what }) => `"${text}" in ${way} ${what}`);
  expect([...new Set(told)]).toEqual([]);
});
