import { type Node, type Point, system, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import type { RunParam } from '#game/module/ModeBackpackHero/game/RecordData';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { LEARNED } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import { playStage } from '../chains/chapterStage';
import { openRun, pack } from './runStage';

/** A stage for runs of a player who has played before: nobody teaches him. */
export async function packStage(): Promise<Stage> {
  const stage = await playStage();
  Manager.vo.isGetData = true;
  return stage;
}

/** A new run with an empty row below its pack. */
export async function openPack(stage: Stage, param: RunParam = { Lv: 1 }): Promise<void> {
  Manager.vo.userVo.gameCount = 5;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(LEARNED);
  await openRun(stage, param);
  for (const item of [...pack().spareList.arr]) item.unuse();
}

/** Things of these `EquipMergeLv` rows, in the row below the pack. */
export async function give(stage: Stage, ...rows: number[]): Promise<M20Prop[]> {
  const items: M20Prop[] = [];
  for (const row of rows) {
    const item = await pack().newProp(Cfg.EquipMergeLv.get(row)!);
    pack().setInSpareBox(item);
    items.push(item);
  }
  await stage.seconds(0.4);
  return items;
}

/** Where the thing's middle has to come so that its first cell lies on that cell. */
export function over(item: M20Prop, x: number, y: number): Point {
  const [first] = item.pointList;
  return { x: 110 * x - first.x, y: 110 * y - first.y };
}

/** The player takes the thing, moves it to a place on the pack's table, and holds it there. */
export async function carry(stage: Stage, { node }: { node: Node }, to: Point): Promise<Point> {
  const from = node.worldBox().center.clone();
  const end = pack().MoveBox.toWorld(to);
  touches.start(0, from.x, from.y);
  for (let step = 1; step <= 8; step++) {
    touches.move(0, from.x + ((end.x - from.x) * step) / 8, from.y + ((end.y - from.y) * step) / 8);
    await stage.frame();
  }
  return end;
}

export async function drag(stage: Stage, item: { node: Node }, to: Point): Promise<void> {
  const end = await carry(stage, item, to);
  touches.end(0, end.x, end.y);
  await stage.seconds(0.5);
}

/** Puts the thing into the pack: its first cell onto that one, counted from the middle. */
export const put = (stage: Stage, item: M20Prop, x: number, y: number): Promise<void> =>
  drag(stage, item, over(item, x, y));

/** The page is closed at this moment, and the player comes back to his run. */
export async function reopen(stage: Stage, spoil = (stored: string) => stored): Promise<void> {
  system.emit('hide');
  const kept = [...stage.store];
  touches.reset();
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(0.5);
  // No view of a page that is gone has written any more.
  for (const [key, value] of kept) stage.store.set(key, spoil(value));
  system.emit('show');
  await openRun(stage);
}

/** Ends the run for good. */
export async function endRun(stage: Stage): Promise<void> {
  touches.reset();
  Notifier.send(ListenID.Fight_ClickBackHome);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(0.5);
}

/** What the player has, by merge rows. */
export const rowsOf = (items: readonly M20Prop[]): number[] =>
  items.map(({ mergeCfg }) => mergeCfg.id).sort((a, b) => a - b);
