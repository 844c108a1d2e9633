import { Component, component, director, touches } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { modeCode } from '#game/launch/modeCode';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { PackWorld } from '#game/module/ModeBackpackHero/game/PackWorld';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';

/** The largest ground of a pack, in `BlockLimt`. */
const LARGEST = 10;
const RADIUS = 200;
const HARDEST = 36;
/** Seconds until all of a wave has come. */
const WAVE = 18;

const pack = () => (Game.mgr as PackWorld | null)?.packView as M20_Fight_PackView | null | undefined;
const pause = (seconds: number) => new Promise((done) => setTimeout(done, 1000 * seconds));

/** A finger that goes round and round. */
@component('RestlessFinger')
class RestlessFinger extends Component {
  private time = 0;

  override update(dt: number): void {
    this.time += 4 * dt;
    const { x, y } = pack()!.table.worldPosition.clone();
    touches.move(0, x + RADIUS * Math.cos(this.time), y + RADIUS * Math.sin(this.time));
  }
}

/** Leaves the running fight for a backpack battle whose pack has 45 cells, and a thing on each. */
async function fillPack(Lv: number): Promise<M20_Fight_PackView> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Fight_BackToMain);
  await pause(1);
  await modeCode.load('ModeBackpackHero');
  Manager.vo.userVo.gameCount = 5;
  Manager.vo.switchVo.m20guideToggle = [0];
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam({ Lv }));
  while (!pack()?.spareList.size) await pause(0.1);
  const view = pack()!;
  await view.showBg(LARGEST);
  const { grid } = view;
  for (const cell of grid.ground) if (!cell.checkHasBlock()) grid.grow(cell.mapPos);
  view.fit();
  const single = Cfg.EquipMergeLv.filter({ equipId: 1000 });
  for (const [i, cell] of grid.cells.entries()) {
    view.setInPack(await view.newProp(single[i % single.length]), [cell]);
  }
  await pause(1);
  return view;
}

/** Holds one more thing over it. */
export async function dragOverPack(): Promise<void> {
  const view = await fillPack(1);
  const { x, y } = view.spareList.getFirst()!.node.worldPosition.clone();
  touches.start(0, x, y);
  director.scene.addComponent(RestlessFinger);
  await pause(1);
  if (!view.hand.item) throw new Error('The finger holds nothing');
}

/** Everything in it fights against a wave that doesn't die. */
export async function fightWave(): Promise<void> {
  const view = await fillPack(HARDEST);
  const { bronMonsterMgr, mainRole } = view.game;
  for (const row of bronMonsterMgr!.MonsterLv) row.hp *= 1000;
  mainRole!.toDead = () => {};
  bronMonsterMgr!.resume(HARDEST, bronMonsterMgr!.allBatch - 2);
  view.onBtn(null, 'StartGame');
  await pause(WAVE);
  if (view.game.monsterMap.size === 0) throw new Error('No wave comes');
}
