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
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import { CompManager } from '#game/module/fight/util/CompManager';
import { endFight } from '#game/module/fight/util/endFight';
import { spawnNode } from '#game/module/fight/world/spawning';
import { FrontLine } from '#game/module/smallModes/FrontLine';
import { HALF_WIDTH, LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { MAOAMapSetting } from '../level/MAOAMapSetting';
import { ModeAllOutAttackModel } from '../ModeAllOutAttackModel';
import { Castle } from './Castle';
import { SpawningMgr } from './SpawningMgr';

const SOLDIER_PREFAB = 'entity/fight/ModeAllOutAttack/role';
/** Seconds from soldier to soldier, and how long the launcher rests after its pulse. */
const PACE = 0.8;
const REST = 0.1;
/** More than anybody plays. */
const SOLDIERS = 10_000;
/** He leaps out of the barrel. */
const LEAP = { height: 120, seconds: 0.15 };
/** Units keep so far from the field's edge. */
const EDGE = 50;
/** Below the enemy's base the armies turn towards their goals. */
const TURN = 100;

/** A launcher sends soldiers up the field, through gates and walls, to the base that the enemy comes from. */
export class AttackWorld extends LevelWorld implements ArmyWorld {
  allHp = 1000;
  oneHurt = 10;
  allHurt = 0;
  /** The launcher; enemies who come so low have won. */
  readonly joytPos = new Vec2(0, -620);
  isGameFail = false;
  /** The enemy's base. */
  monsterGenerateNode!: Node;
  mapSettingComp: MAOAMapSetting | null = null;
  declare bronMonsterMgr: SpawningMgr | null;
  private soldierRow!: MonsterOrder;
  private castle: Castle | null = null;

  override get mode(): ModeAllOutAttackModel {
    return ModeAllOutAttackModel.instance;
  }

  /** Seconds that the launcher takes for a soldier. */
  get soldierSeconds(): number {
    return this.mapSettingComp?.myMonsterCreateTime || PACE;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M36_Update_Progress, this.onStorm, this);
  }

  protected override async setUp(map: Node): Promise<void> {
    const { lvid, otherValue } = this.miniGameCfg;
    [this.allHp, this.oneHurt] = otherValue![0] as [number, number];
    const half = HALF_WIDTH / this.cameraZoomRatio - EDGE;
    this.scenceSize = [-half, half, 0, 0];
    this.soldierRow = { ...ModeCfg.MonsterLv.find({ lv: lvid })!, monsterID: MonsterId.Soldier };
    this.monsterGenerateNode = map.getChildByName('monster_box')!;
    this.castle = new Castle(this, this.monsterGenerateNode);
    this.front = new FrontLine(
      this,
      () => true,
      () => this.joytPos.y,
    );
    this.mapSettingComp = map.getComponent(MAOAMapSetting);
    for (const node of this.mapSettingComp?.entityTopNodes ?? []) node.parent = this._topEffectNode;
    this.addSpawner(SpawningMgr);
    Game.timer(() => this.launch(), PACE, SOLDIERS);
  }

  private onStorm(): void {
    this.castle?.shake();
  }

  protected override onEnd(isWon = false): void {
    super.onEnd(isWon);
    if (isWon) this.castle?.burst();
  }

  private launch(): void {
    Notifier.send(ListenID.M36_Launcher_Anim);
    Game.timerOnce(
      async () => {
        Manager.audio.playAudio(SoundDefine.sfx_qjcj_pro);
        const { node } = await this.createRole(this.joytPos);
        const { x, y } = this.joytPos;
        Game.tween(node)
          .to(LEAP.seconds, { x, y: y + LEAP.height })
          .start();
      },
      Math.max(0, this.soldierSeconds - REST),
    );
  }

  /** Moves the launcher; soldiers on their way keep their course. */
  override drag(by: number): void {
    const [left, right] = this.scenceSize;
    this.joytPos.x = GameUtil.clampf(this.joytPos.x + by / this.gameCamera.cutZoomRatio, left, right);
  }

  // ── The armies

  createRole(place: Point, ignored?: string): Promise<MonsterAOA> {
    return spawnNode(this, SOLDIER_PREFAB, (node) => {
      const soldier = node.getComponent(MonsterAOA)!;
      const { x, y } = place;
      node.parent = this._entityNode;
      node.setActive(true).setAttribute({ opacity: 255, angle: 0, scale: 1 });
      soldier.setPosition({ x, y });
      soldier.monsterId = MonsterId.Soldier;
      soldier.lvCfg = this.soldierRow;
      soldier.init();
      soldier.entityType = EntityType.Role;
      soldier.campType = CampType.One;
      CompManager.Instance.registerComp(soldier);
      this.elementMap.set(soldier.ID, soldier);
      this.mainRole = soldier;
      this.aim(soldier, x, Vec2.ZERO, ignored).toMove();
      return soldier;
    });
  }

  /** Null when there is no room for another one. */
  async createMonster(
    place: Point,
    target: Point,
    row: MonsterOrder,
    ignored?: string,
  ): Promise<MonsterAOA | null> {
    const enemy = await this.bronMonsterMgr!.createMonster(row, place, MonsterAOA);
    if (enemy) this.aim(enemy, place.x, target, ignored).toMove();
    return enemy;
  }

  /** By way of the line before the base; without a goal the unit finds its own there. */
  aim(unit: MonsterAOA, x: number, goal: Point, ignored?: string): MonsterAOA {
    unit.ignore = ignored ? [ignored] : [];
    unit.steering.setTargetAgent1(null);
    unit.arriveOnFirstPos.setVal(x, this.monsterGenerateNode.y - TURN);
    unit.arriveOnSecondPos.set(goal);
    return unit;
  }

  /** An enemy has reached the launcher. */
  setGameFail(): void {
    if (this.isGameFail) return;
    this.isGameFail = true;
    endFight(false);
  }

  /** Only heard: they fall by the dozen. */
  override showEntityDieEffect(): Promise<never> {
    Manager.audio.playAudio(SoundDefine.sfx_knifereound);
    return new Promise(() => {});
  }
}
