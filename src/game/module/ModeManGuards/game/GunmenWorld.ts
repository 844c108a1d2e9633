import type { Node } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { DuelWorld, PLAYER_MAP_OBJECT_NAME } from '#game/module/duels/DuelWorld';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { ModeCfg } from '#game/module/fight/Game';
import type { NodeAttributes } from '#game/module/fight/world/FightWorld';
import type { MapObject } from '#game/module/miniGames/TileMap';
import { NotifyID } from '#game/NotifyID';
import { ModeManGuardsModel } from '../ModeManGuardsModel';
import type { Gunman } from './Gunman';
import { MMGMonster } from './MMGMonster';
import { MMGRole } from './MMGRole';
import { RoundStatus } from './RoundStatus';
import { SpawningMgr } from './SpawningMgr';

const SHOT_POWER = 2000;
const FIRE_DELAY_SECONDS = 0.5;

/** A fight of gunmen between walls. One drag turns all of them, and they fire when the player lifts the finger. */
export class GunmenWorld extends DuelWorld<MMGRole> {
  readonly monsterList: MMGMonster[] = [];
  /** All bullets of this fight. */
  readonly curBulletList: BulletBase[] = [];
  declare bronMonsterMgr: SpawningMgr | null;

  override get mode(): ModeManGuardsModel {
    return ModeManGuardsModel.instance;
  }

  protected override async setUp(map: Node): Promise<void> {
    await super.setUp(map);
    await this.createRole(this.myTiledMap.find(PLAYER_MAP_OBJECT_NAME)!);
    this.addSpawner(SpawningMgr);
    const row = ModeCfg.MonsterLv.find({ lv: this.miniGameCfg.lvid })!;
    for (const object of this.myTiledMap.born) {
      if (object.name !== PLAYER_MAP_OBJECT_NAME) await this.createMonster(row, object);
    }
    // Make the gunmen face their firing direction before the first touch.
    for (const gunman of this.gunmen) {
      gunman.setLine(0);
      gunman.hideLine();
    }
  }

  async createRole(object: MapObject): Promise<MMGRole> {
    const role = await this.spawnHero(MMGRole, this.getObjPos(object));
    role.setRotateData(getRotationSettings(object));
    return role;
  }

  async createMonster(row: Readonly<BagMonsterLvRow>, object: MapObject): Promise<MMGMonster> {
    const monster = await this.spawnMonsterOnMap(MMGMonster, row, this.getObjPos(object));
    monster.nodeTag = Number(object.name.split('_')[1]);
    monster.setRotateData(getRotationSettings(object));
    this.monsterList.push(monster);
    return monster;
  }

  get gunmen(): Gunman[] {
    return [this.mainRole!, ...this.monsterList];
  }

  get status(): RoundStatus {
    return this.bronMonsterMgr?.cutStaus ?? RoundStatus.NONE;
  }

  /** Turns all guns by `angle` degrees as a demonstration. Has no effect after the player's first touch. */
  demonstrateAiming(angle: number): void {
    if (this.status !== RoundStatus.NONE) return;
    for (const gunman of this.gunmen) gunman.setLine(angle);
  }

  /** Called when the player touches the screen. Shows the aiming lines of all gunmen. */
  startAiming(): void {
    if (this.status !== RoundStatus.NONE || this.isOver) return;
    this.bronMonsterMgr!.changeGameStatus(RoundStatus.Playing);
    this.aimAllGuns(0);
  }

  /** Turns all gunmen to `angle` degrees from their starting direction. */
  aimAllGuns(angle: number): void {
    if (this.status !== RoundStatus.Playing) return;
    for (const { knifeController } of this.gunmen) knifeController.aimData = { angle, power: SHOT_POWER };
  }

  /** Called when the player lifts the finger. Makes all gunmen fire. */
  fireAllGuns(): void {
    if (this.status !== RoundStatus.Playing) return;
    this.bronMonsterMgr!.changeGameStatus(RoundStatus.BulletAnim);
    Notifier.send(NotifyID.Game_BanClick, FIRE_DELAY_SECONDS);
    for (const { knifeController } of this.gunmen) knifeController.fire(FIRE_DELAY_SECONDS);
  }

  override async spawnBullet(path: string, shot: BulletVo, attributes?: NodeAttributes): Promise<BulletBase> {
    const bullet = await super.spawnBullet(path, shot, attributes);
    this.curBulletList.push(bullet);
    return bullet;
  }

  /** Whether all gunmen have fired and no bullet is flying any more. */
  get haveBulletsStopped(): boolean {
    const { curBulletList, gunmen } = this;
    return curBulletList.length >= gunmen.length && curBulletList.every(({ isActive }) => !isActive);
  }
}

const getRotationSettings = ({ startAngle = 0, rotateDiretion = 1 }: MapObject) => ({
  startAngle,
  rotateDirection: rotateDiretion,
});
