import type { Node } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { DuelWorld, PLAYER } from '#game/module/duels/DuelWorld';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { ModeCfg } from '#game/module/fight/Game';
import type { Attributes } from '#game/module/fight/world/FightWorld';
import type { MapObject } from '#game/module/smallModes/TileMap';
import { NotifyID } from '#game/NotifyID';
import { ModeManGuardsModel } from '../ModeManGuardsModel';
import type { Gunman } from './Gunman';
import { MMGMonster } from './MMGMonster';
import { MMGRole } from './MMGRole';
import { RoundStatus } from './RoundStatus';
import { SpawningMgr } from './SpawningMgr';

const POWER = 2000;
const FIRE_DELAY = 0.5;

/** Gunmen between walls: one drag turns all of them, and on its release all fire. */
export class GuardsWorld extends DuelWorld<MMGRole> {
  readonly monsterList: MMGMonster[] = [];
  /** Every shot of this fight. */
  readonly curBulletList: BulletBase[] = [];
  declare bronMonsterMgr: SpawningMgr | null;

  override get mode(): ModeManGuardsModel {
    return ModeManGuardsModel.instance;
  }

  protected override async setUp(map: Node): Promise<void> {
    await super.setUp(map);
    await this.createRole(this.myTiledMap.find(PLAYER)!);
    this.addSpawner(SpawningMgr);
    const row = ModeCfg.MonsterLv.find({ lv: this.miniGameCfg.lvid })!;
    for (const object of this.myTiledMap.born) {
      if (object.name !== PLAYER) await this.createMonster(row, object);
    }
    // They look where they will fire, before anybody touches the screen.
    for (const gunman of this.gunmen) {
      gunman.setLine(0);
      gunman.hideLine();
    }
  }

  async createRole(object: MapObject): Promise<MMGRole> {
    const role = await this.placeHero(MMGRole, this.getObjPos(object));
    role.setRotateData(turnOf(object));
    return role;
  }

  async createMonster(row: Readonly<BagMonsterLvRow>, object: MapObject): Promise<MMGMonster> {
    const monster = await this.placeMonster(MMGMonster, row, this.getObjPos(object));
    monster.nodeTag = Number(object.name.split('_')[1]);
    monster.setRotateData(turnOf(object));
    this.monsterList.push(monster);
    return monster;
  }

  get gunmen(): Gunman[] {
    return [this.mainRole!, ...this.monsterList];
  }

  // ── The one drag

  get status(): RoundStatus {
    return this.bronMonsterMgr?.cutStaus ?? RoundStatus.NONE;
  }

  /** Before the first touch: how a drag by so many degrees would turn everybody. */
  showTurn(angle: number): void {
    if (this.status !== RoundStatus.NONE) return;
    for (const gunman of this.gunmen) gunman.setLine(angle);
  }

  /** A finger has come: all lines are shown. */
  beginAim(): void {
    if (this.status !== RoundStatus.NONE || this.isOver) return;
    this.bronMonsterMgr!.changeGameStatus(RoundStatus.Playing);
    this.aim(0);
  }

  /** Turns everybody by so many degrees. */
  aim(angle: number): void {
    if (this.status !== RoundStatus.Playing) return;
    for (const { knifeController } of this.gunmen) knifeController.aimData = { angle, power: POWER };
  }

  /** The finger has left: all fire. */
  release(): void {
    if (this.status !== RoundStatus.Playing) return;
    this.bronMonsterMgr!.changeGameStatus(RoundStatus.BulletAnim);
    Notifier.send(NotifyID.Game_BanClick, FIRE_DELAY);
    for (const { knifeController } of this.gunmen) knifeController.fire(FIRE_DELAY);
  }

  override async spawnBullet(path: string, shot: BulletVo, attributes?: Attributes): Promise<BulletBase> {
    const bullet = await super.spawnBullet(path, shot, attributes);
    this.curBulletList.push(bullet);
    return bullet;
  }

  /** Everybody has fired, and no shot flies any more. */
  get areShotsGone(): boolean {
    const { curBulletList, gunmen } = this;
    return curBulletList.length >= gunmen.length && curBulletList.every(({ isActive }) => !isActive);
  }
}

const turnOf = ({ startAngle = 0, rotateDiretion = 1 }: MapObject) => ({
  startAngle,
  rotateDirection: rotateDiretion,
});
