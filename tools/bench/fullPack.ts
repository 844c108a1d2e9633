import { Component, component, director, touchInput } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { BackpackWorld } from '#game/module/ModeBackpackHero/game/BackpackWorld';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';
import { fastForward } from './fastForward';
import { pause } from './openLevel';

/** Key of the largest area for the backpack in `BlockLimt`. */
const LARGEST_BACKPACK_AREA_ID = 10;
const FINGER_CIRCLE_RADIUS = 200;
const HARDEST_LEVEL_ID = 36;
/** Seconds until all monsters of the wave have appeared. */
const WAVE_SECONDS = 18;

const getPackView = () =>
  (Game.mgr as BackpackWorld | null)?.packView as M20_Fight_PackView | null | undefined;

/** Keeps moving the simulated finger in circles, as if the player couldn't decide where to drop the item. */
@component('CirclingTouchSimulator')
class CirclingTouchSimulator extends Component {
  private time = 0;

  override update(dt: number): void {
    this.time += 4 * dt;
    const { x, y } = getPackView()!.table.worldPosition.clone();
    touchInput.move(
      0,
      x + FINGER_CIRCLE_RADIUS * Math.cos(this.time),
      y + FINGER_CIRCLE_RADIUS * Math.sin(this.time),
    );
  }
}

/** Replaces the current fight with a backpack battle, and fills all 45 cells of the backpack with items. */
async function openFullBackpack(Lv: number): Promise<M20_Fight_PackView> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Fight_BackToMain);
  await pause(1);
  await modeCodeLoader.load('ModeBackpackHero');
  Manager.vo.userVo.gameCount = 5;
  Manager.vo.switchVo.m20guideToggle = [0];
  Game.openFight(Game.Mode.BACKPACKHERO, { Lv });
  while (!getPackView()?.spareList.size) await pause(0.1);
  const view = getPackView()!;
  await view.showBg(LARGEST_BACKPACK_AREA_ID);
  const { grid } = view;
  for (const cell of grid.groundCells) if (!cell.checkHasBlock()) grid.addBackpackCell(cell.mapPos);
  view.fit();
  const single = Cfg.EquipMergeLv.filter({ equipId: 1000 });
  for (const [i, cell] of grid.backpackCells.entries()) {
    view.setInPack(await view.newProp(single[i % single.length]), [cell]);
  }
  await pause(1);
  return view;
}

/** Drags an item in circles above the full backpack. */
export async function dragItemOverBackpack(): Promise<void> {
  const view = await openFullBackpack(1);
  const { x, y } = view.spareList.getFirst()!.node.worldPosition.clone();
  touchInput.start(0, x, y);
  director.scene.addComponent(CirclingTouchSimulator);
  await pause(1);
  if (!view.itemDrag.item) throw new Error("The finger isn't dragging an item");
}

/** Starts a wave of enemies that a full backpack of weapons attacks but can't defeat. */
export async function startEndlessWave(): Promise<void> {
  const view = await openFullBackpack(HARDEST_LEVEL_ID);
  const { bronMonsterMgr, mainRole } = view.game;
  for (const row of bronMonsterMgr!.MonsterLv) row.hp *= 1000;
  mainRole!.toDead = () => {};
  bronMonsterMgr!.resume(HARDEST_LEVEL_ID, bronMonsterMgr!.allBatch - 2);
  view.onBtn(null, 'StartGame');
  await fastForward(WAVE_SECONDS);
  if (view.game.monsterMap.size === 0) throw new Error('The wave has no monsters');
}
