import { type Node, type Point, system, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import type { RunParam } from '#game/module/ModeBackpackHero/game/RecordData';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { LESSON_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import { newPlayerStage } from '../chains/chapterStage';
import { getPackView, openRun } from './runStage';

/**
 * Creates a stage (a simulated device with the game) for backpack battles. Its player is experienced, so there is no
 * tutorial.
 */
export async function packStage(): Promise<Stage> {
  const stage = await newPlayerStage();
  Manager.vo.isGetData = true;
  return stage;
}

/** Starts a new backpack battle, and removes the items that are offered in the row below the backpack. */
export async function openPack(stage: Stage, param: RunParam = { Lv: 1 }): Promise<void> {
  Manager.vo.userVo.gameCount = 5;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(LESSON_DONE_KEY);
  await openRun(stage, param);
  for (const item of [...getPackView().spareList.arr]) item.unuse();
}

/** Creates items with these ids from the table `EquipMergeLv`, and adds them to the row below the backpack. */
export async function giveItems(stage: Stage, ...rows: number[]): Promise<M20Prop[]> {
  const items: M20Prop[] = [];
  for (const row of rows) {
    const item = await getPackView().newProp(Cfg.EquipMergeLv.get(row)!);
    getPackView().setInSpareBox(item);
    items.push(item);
  }
  await stage.seconds(0.4);
  return items;
}

/**
 * Returns the position at which the centre of the item has to be, so that the item's first cell covers the cell (x, y)
 * of the backpack. Cell (0, 0) is in the middle.
 */
export function getDragTarget(item: M20Prop, x: number, y: number): Point {
  const [first] = item.pointList;
  return { x: 110 * x - first.x, y: 110 * y - first.y };
}

/**
 * Drags the item to a position on the table under the backpack, and holds it there. Returns the position of the finger.
 */
export async function dragAndHold(stage: Stage, { node }: { node: Node }, to: Point): Promise<Point> {
  const from = node.getWorldBounds().center.clone();
  const end = getPackView().MoveBox.localToWorld(to);
  touches.start(0, from.x, from.y);
  for (let step = 1; step <= 8; step++) {
    touches.move(0, from.x + ((end.x - from.x) * step) / 8, from.y + ((end.y - from.y) * step) / 8);
    await stage.frame();
  }
  return end;
}

export async function drag(stage: Stage, item: { node: Node }, to: Point): Promise<void> {
  const end = await dragAndHold(stage, item, to);
  touches.end(0, end.x, end.y);
  await stage.seconds(0.5);
}

/**
 * Drags the item into the backpack and drops it there, so that its first cell covers the cell (x, y). Cell (0, 0) is in
 * the middle.
 */
export const placeItem = (stage: Stage, item: M20Prop, x: number, y: number): Promise<void> =>
  drag(stage, item, getDragTarget(item, x, y));

/**
 * Simulates that the player closes the page at this moment, opens it again and continues the run. `spoil` can damage
 * the stored data.
 */
export async function reopenPage(stage: Stage, spoil = (stored: string) => stored): Promise<void> {
  system.emit('hide');
  const kept = [...stage.store];
  touches.reset();
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(0.5);
  // Restores what was stored at that moment, because the views of a closed page can't write anything afterwards.
  for (const [key, value] of kept) stage.store.set(key, spoil(value));
  system.emit('show');
  await openRun(stage);
}

/** Ends the run, so that it can't be continued later. */
export async function endRun(stage: Stage): Promise<void> {
  touches.reset();
  Notifier.send(ListenID.Fight_ClickBackHome);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(0.5);
}

/** Returns the ids of the items' rows in `EquipMergeLv`, sorted. */
export const getRowIds = (items: readonly M20Prop[]): number[] =>
  items.map(({ mergeCfg }) => mergeCfg.id).sort((a, b) => a - b);
