import { type Node, type Point, Vec2 } from '#engine';
import { MonsterId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ArmyWorld } from '#game/module/fight/entity/army/ArmyWorld';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { endFight } from '#game/module/fight/util/endFight';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import { spawnNode } from '#game/module/fight/world/spawning';
import { DefenseLine } from '#game/module/miniGames/DefenseLine';
import { HALF_FIELD_WIDTH, LevelWorld } from '#game/module/miniGames/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { MAOAMapSetting } from '../level/MAOAMapSetting';
import { ModeAllOutAttackModel } from '../ModeAllOutAttackModel';
import { Castle } from './Castle';
import { SpawningMgr } from './SpawningMgr';

const SOLDIER_PREFAB_PATH = 'entity/fight/ModeAllOutAttack/role';
const SOLDIER_LAUNCH_INTERVAL_SECONDS = 0.8;
/** Soldiers appear this many seconds before their preparation time is over. */
const SECONDS_FROM_SPAWN_TO_LAUNCH = 0.1;
/** Number of times that the launch timer repeats, which is high enough for any fight. */
const MAX_SOLDIER_LAUNCHES = 10_000;
/** The jump with which a new soldier leaves the launcher. */
const SOLDIER_JUMP_ANIMATION = { height: 120, seconds: 0.15 };
/** Minimum distance between a unit and the left or right edge of the field. */
const BATTLEFIELD_EDGE_MARGIN = 50;
/**
 * The units of both armies first walk to a point that is this far below the enemy's base, and then to their second
 * target.
 */
const FIRST_TARGET_DISTANCE_FROM_CASTLE = 100;

/**
 * The battlefield. A launcher sends soldiers up the field to the enemy's base. On the way, gates multiply them and
 * walls block or push them.
 */
export class CastleAttackWorld extends LevelWorld implements ArmyWorld {
  allHp = 1000;
  oneHurt = 10;
  allHurt = 0;
  /** Position of the launcher. The fight is lost when an enemy gets as far down as the launcher. */
  readonly joytPos = new Vec2(0, -620);
  isGameFail = false;
  /** The enemy's base, where the enemies appear. */
  monsterGenerateNode!: Node;
  mapSettingComp: MAOAMapSetting | null = null;
  declare bronMonsterMgr: SpawningMgr | null;
  private soldierSpec!: MonsterSpec;
  private castle: Castle | null = null;

  override get mode(): ModeAllOutAttackModel {
    return ModeAllOutAttackModel.instance;
  }

  get soldierPreparationSeconds(): number {
    return this.mapSettingComp?.myMonsterCreateTime || SOLDIER_LAUNCH_INTERVAL_SECONDS;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M36_Update_Progress, this.onCastleHit, this);
  }

  protected override async setUp(map: Node): Promise<void> {
    const { lvid, otherValue } = this.miniGameCfg;
    [this.allHp, this.oneHurt] = otherValue![0] as [number, number];
    const maxX = HALF_FIELD_WIDTH / this.cameraZoomRatio - BATTLEFIELD_EDGE_MARGIN;
    this.scenceSize = [-maxX, maxX, 0, 0];
    this.soldierSpec = { ...ModeCfg.MonsterLv.find({ lv: lvid })!, monsterID: MonsterId.Soldier };
    this.monsterGenerateNode = map.getChildByName('monster_box')!;
    this.castle = new Castle(this, this.monsterGenerateNode);
    this.defenseLine = new DefenseLine(
      this,
      () => true,
      () => this.joytPos.y,
    );
    this.mapSettingComp = map.getComponent(MAOAMapSetting);
    for (const node of this.mapSettingComp?.entityTopNodes ?? []) node.parent = this._topEffectNode;
    this.addSpawner(SpawningMgr);
    Game.timer(() => this.launchSoldier(), SOLDIER_LAUNCH_INTERVAL_SECONDS, MAX_SOLDIER_LAUNCHES);
  }

  private onCastleHit(): void {
    this.castle?.shake();
  }

  protected override onLevelEnd(isWon = false): void {
    super.onLevelEnd(isWon);
    if (isWon) this.castle?.collapse();
  }

  private launchSoldier(): void {
    Notifier.send(ListenID.M36_Launcher_Anim);
    Game.timerOnce(
      async () => {
        Manager.audio.playAudio(SoundDefine.sfx_qjcj_pro);
        const { node } = await this.createRole(this.joytPos);
        const { x, y } = this.joytPos;
        Game.tween(node)
          .to(SOLDIER_JUMP_ANIMATION.seconds, { x, y: y + SOLDIER_JUMP_ANIMATION.height })
          .start();
      },
      Math.max(0, this.soldierPreparationSeconds - SECONDS_FROM_SPAWN_TO_LAUNCH),
    );
  }

  /** Moves the launcher sideways. Soldiers that were already launched keep their course. */
  override handleDrag(distance: number): void {
    const [left, right] = this.scenceSize;
    this.joytPos.x = GameUtil.clampf(this.joytPos.x + distance / this.gameCamera.cutZoomRatio, left, right);
  }

  createRole(position: Point, ignoredColliderId?: string): Promise<MonsterAOA> {
    return spawnNode(this, SOLDIER_PREFAB_PATH, (node) => {
      const soldier = node.getComponent(MonsterAOA)!;
      const { x, y } = position;
      node.parent = this._entityNode;
      node.setActive(true).setAttribute({ opacity: 255, angle: 0, scale: 1 });
      soldier.setPosition({ x, y });
      soldier.monsterId = MonsterId.Soldier;
      soldier.lvCfg = this.soldierSpec;
      soldier.init();
      soldier.entityType = EntityType.Role;
      soldier.campType = CampType.One;
      CompManager.Instance.registerComp(soldier);
      this.elementMap.set(soldier.ID, soldier);
      this.mainRole = soldier;
      this.setWaypoints(soldier, x, Vec2.ZERO, ignoredColliderId).toMove();
      return soldier;
    });
  }

  /** Creates an enemy and makes it walk. Resolves to null if no enemy could be created. */
  async createMonster(
    position: Point,
    target: Point,
    row: MonsterSpec,
    ignoredColliderId?: string,
  ): Promise<MonsterAOA | null> {
    const enemy = await this.bronMonsterMgr!.createMonster(row, position, MonsterAOA);
    if (enemy) this.setWaypoints(enemy, position.x, target, ignoredColliderId).toMove();
    return enemy;
  }

  /**
   * Sends the unit first to a point below the enemy's base, and then to `secondTarget`. If `secondTarget` is (0, 0),
   * the unit chooses its second target itself.
   */
  setWaypoints(unit: MonsterAOA, x: number, secondTarget: Point, ignoredColliderId?: string): MonsterAOA {
    unit.ignore = ignoredColliderId ? [ignoredColliderId] : [];
    unit.steering.setTargetAgent1(null);
    unit.arriveOnFirstPos.setVal(x, this.monsterGenerateNode.y - FIRST_TARGET_DISTANCE_FROM_CASTLE);
    unit.arriveOnSecondPos.set(secondTarget);
    return unit;
  }

  /** Called when an enemy has reached the launcher. */
  setGameFail(): void {
    if (this.isGameFail) return;
    this.isGameFail = true;
    endFight(false);
  }

  /**
   * Plays a sound instead of an effect, because many units die at the same time. As there is no effect, the returned
   * promise never resolves.
   */
  override showEntityDieEffect(): Promise<never> {
    Manager.audio.playAudio(SoundDefine.sfx_knifereound);
    return new Promise(() => {});
  }
}
