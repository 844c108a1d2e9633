import { type Node, type Point, system, touchInput } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import '#game/launch/features';
import '#game/launch/modes/ModeBackpackHero';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import type { BackpackWorld } from '#game/module/ModeBackpackHero/game/BackpackWorld';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { RunParam } from '#game/module/ModeBackpackHero/game/RecordData';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { BACKPACK_TUTORIAL_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/BackpackTutorial';
import { createGameForChapters } from '../chains/chapterFixtures';
import { closeViews } from '../kit/closeViews';

export const getWorld = (): BackpackWorld => Game.mgr as BackpackWorld;
export const getPackView = (): M20_Fight_PackView => getWorld().packView as M20_Fight_PackView;

/**
 * Opens a backpack battle in the same way as the lobby does. Waits until the backpack is open and the first items are
 * offered.
 */
export async function startBattle(game: HeadlessGame, param: RunParam = {}): Promise<BackpackWorld> {
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam(param));
  for (let frame = 0; !(Game.mgr as BackpackWorld | null)?.packView?.allList.length; frame++) {
    if (frame > 600) throw new Error("The run didn't start");
    await game.runFrame();
  }
  await game.runSeconds(1);
  return getWorld();
}

/** Creates a headless game for backpack battles that also saves the player's data. */
export async function createGameForBackpackBattles(): Promise<HeadlessGame> {
  const game = await createGameForChapters();
  Manager.vo.isGetData = true;
  return game;
}

/** Starts a new backpack battle without the tutorial, and removes all items from the spare row below the backpack. */
export async function startBattleWithoutItems(
  game: HeadlessGame,
  param: RunParam = { Lv: 1 },
): Promise<void> {
  Manager.vo.userVo.gameCount = 5;
  ModeBackpackHeroModel.instance.fightinfopack.setVal(BACKPACK_TUTORIAL_DONE_KEY);
  await startBattle(game, param);
  for (const item of [...getPackView().spareList.arr]) item.unuse();
}

/** Adds new items to the spare row. The IDs are those of rows in `EquipMergeLv`. */
export async function addSpareItems(game: HeadlessGame, ...rowIds: number[]): Promise<M20Prop[]> {
  const items: M20Prop[] = [];
  for (const rowId of rowIds) {
    const item = await getPackView().newProp(Cfg.EquipMergeLv.get(rowId)!);
    getPackView().setInSpareBox(item);
    items.push(item);
  }
  await game.runSeconds(0.4);
  return items;
}

/**
 * Places new items on free cells of the backpack, and returns all equipment in it. The IDs are those of rows in
 * `EquipMergeLv`.
 */
export async function placeNewItems(...rowIds: number[]): Promise<M20Prop_Equip[]> {
  for (const id of rowIds) {
    const item = await getPackView().newProp(Cfg.EquipMergeLv.get(id)!);
    getPackView().setInPack(item, getPackView().grid.freeCells.slice(0, item.pointList.length));
  }
  return getPackView().equipment;
}

/**
 * Returns where an item has to be dropped so that its first cell covers the cell (x, y) of the backpack. Cell (0, 0) is
 * in the middle.
 */
export function getDropPosition(item: M20Prop, x: number, y: number): Point {
  const [first] = item.pointList;
  return { x: 110 * x - first.x, y: 110 * y - first.y };
}

/**
 * Drags the item without releasing it. The target position is in the coordinates of the `MoveBox` node. Returns the
 * position of the finger.
 */
export async function dragAndHold(
  game: HeadlessGame,
  { node }: { node: Node },
  target: Point,
): Promise<Point> {
  const from = node.getWorldBounds().center.clone();
  const end = getPackView().MoveBox.localToWorld(target);
  touchInput.start(0, from.x, from.y);
  for (let step = 1; step <= 8; step++) {
    touchInput.move(0, from.x + ((end.x - from.x) * step) / 8, from.y + ((end.y - from.y) * step) / 8);
    await game.runFrame();
  }
  return end;
}

export async function dragItem(game: HeadlessGame, item: { node: Node }, target: Point): Promise<void> {
  const end = await dragAndHold(game, item, target);
  touchInput.end(0, end.x, end.y);
  await game.runSeconds(0.5);
}

/**
 * Drags the item into the backpack and drops it so that its first cell covers the cell (x, y). Cell (0, 0) is in the
 * middle.
 */
export const placeItem = (game: HeadlessGame, item: M20Prop, x: number, y: number): Promise<void> =>
  dragItem(game, item, getDropPosition(item, x, y));

/**
 * Simulates that the player closes the page now, reopens it and continues the backpack battle. `corruptData` can change
 * the stored data.
 */
export async function reopenPage(
  game: HeadlessGame,
  corruptData = (stored: string) => stored,
): Promise<void> {
  system.emit('hide');
  const storedData = [...game.storedEntries];
  touchInput.reset();
  Notifier.send(ListenID.Fight_BackToMain);
  await closeViews(game);
  // Discard what the views have stored since the page was closed, because a closed page can't store anything.
  for (const [key, value] of storedData) game.storedEntries.set(key, corruptData(value));
  system.emit('show');
  await startBattle(game);
}

/** Ends the backpack battle, so that it can't be continued later. */
export async function leaveBattle(game: HeadlessGame): Promise<void> {
  touchInput.reset();
  Notifier.send(ListenID.Fight_ClickBackHome);
  Notifier.send(ListenID.Fight_BackToMain);
  await closeViews(game);
}

/** Returns the IDs of the items' rows in `EquipMergeLv`, in ascending order. */
export const getSortedItemRowIds = (items: readonly M20Prop[]): number[] =>
  items.map(({ mergeCfg }) => mergeCfg.id).sort((a, b) => a - b);
