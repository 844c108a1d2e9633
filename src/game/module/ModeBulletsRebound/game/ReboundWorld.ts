import type { Node, Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { DuelWorld, PLAYER_MAP_OBJECT_NAME } from '#game/module/duels/DuelWorld';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import type { BuffCard, CardChoiceRequest } from '#game/module/fight/buff/cards';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { NodeAttributes } from '#game/module/fight/world/FightWorld';
import { RecordVo } from '#game/vo/RecordVo';
import { ModeBulletsReboundModel } from '../ModeBulletsReboundModel';
import { MBRMonster } from './MBRMonster';
import { MBRRole } from './MBRRole';
import { RecordData } from './RecordData';
import { RoundStatus } from './RoundStatus';
import { SpawningMgr } from './SpawningMgr';

const OPPONENT_SPAWN_POINT_NAME = 'monster';
/** Prefix for the names of map objects that mark a box. It is followed by the ID of the box's row in `MonsterLv`. */
const BOX_MARKER_NAME_PREFIX = 'box';

/** A duel in which two gunmen take turns. Their bullets bounce off the walls. */
export class ReboundWorld extends DuelWorld<MBRRole> {
  monster: MBRMonster | null = null;
  declare bronMonsterMgr: SpawningMgr | null;
  override readonly recordVo = new RecordVo.Mgr('MBRebound', () => new RecordData());
  /** The gunman who fired in this turn. */
  private shooter: OrganismBase | null = null;
  /** The bullets that were fired in this turn. */
  private readonly firedBullets: BulletBase[] = [];

  get rVo(): RecordData {
    return this.recordVo.vo;
  }

  override get mode(): ModeBulletsReboundModel {
    return ModeBulletsReboundModel.instance;
  }

  override pickRandomCards(pool: number, request: CardChoiceRequest, from?: WeightedIds): BuffCard[] {
    return this.mode.fightBuffWidth(pool, request, from);
  }

  protected override async setUp(map: Node): Promise<void> {
    await super.setUp(map);
    const { miniGameCfg, myTiledMap } = this;
    const role = await this.createRole(this.getMapObjectPosition(PLAYER_MAP_OBJECT_NAME));
    this.addSpawner(SpawningMgr);
    const row = ModeCfg.MonsterLv.find({ lv: miniGameCfg.lvid })!;
    const monster = await this.createMonster(row, this.getMapObjectPosition(OPPONENT_SPAWN_POINT_NAME));
    const box = myTiledMap.born.find(({ name }) => name.includes(BOX_MARKER_NAME_PREFIX));
    if (box)
      await this.createBox(
        ModeCfg.MonsterLv.get(Number(box.name.split(BOX_MARKER_NAME_PREFIX)[1]))!,
        this.getObjPos(box),
      );
    role.horDir = monster.node.x < role.node.x ? -1 : 1;
    monster.horDir = -role.horDir;
  }

  createRole(position: Vec2): Promise<MBRRole> {
    return this.spawnHero(MBRRole, position);
  }

  /** Creates the opponent. */
  async createMonster(row: Readonly<BagMonsterLvRow>, position: Vec2): Promise<MBRMonster> {
    this.monster = await this.spawnMonsterOnMap(MBRMonster, row, position);
    return this.monster;
  }

  createBox(row: Readonly<BagMonsterLvRow>, position: Vec2): Promise<MBRMonster> {
    return this.spawnMonsterOnMap(MBRMonster, row, position);
  }

  get status(): RoundStatus {
    return this.bronMonsterMgr?.cutStaus ?? RoundStatus.NONE;
  }

  /** Aims the player's gun, if it is the player's turn. */
  aim(angle: number): void {
    if (this.status === RoundStatus.MyRound) this.mainRole!.knifeController.aimData = { angle, power: 2000 };
  }

  /** Shoots where the player last aimed, if it is the player's turn. */
  shoot(): void {
    const { knifeController } = this.mainRole!;
    if (this.status === RoundStatus.MyRound && knifeController.aimData) knifeController.fire();
  }

  startBulletFlight(shooter: OrganismBase): void {
    this.shooter = shooter;
    this.firedBullets.length = 0;
    this.bronMonsterMgr!.changeGameStatus(RoundStatus.BulletAnim);
  }

  override async spawnBullet(path: string, shot: BulletVo, attributes?: NodeAttributes): Promise<BulletBase> {
    const bullet = await super.spawnBullet(path, shot, attributes);
    this.firedBullets.push(bullet);
    return bullet;
  }

  /**
   * Whether all bullets of this turn have stopped. Cards can make a gunman fire several bullets, one after the other.
   */
  get haveBulletsStopped(): boolean {
    const { firedBullets: bullets, shooter } = this;
    return (
      bullets.length > 0 && !shooter?.firstSkill?.isExcuteIng && bullets.every(({ isActive }) => !isActive)
    );
  }

  override destroy(): void {
    super.destroy();
    this.recordVo.destroy();
  }
}
