import { Component, component, director, log, type Node, type Point, platform, Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { MonsterType } from '#game/config/MonsterCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { ensureComponentOfType } from '#game/module/fight/world/spawning';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { GameUtil } from '#game/util/GameUtil';
import { RewardEvent } from './RewardEvent';
import { createWaveEntry, type MonsterSpec, type WaveEntry } from './WaveEntry';

/** Table rows with this value in the column `lv` are part of every wave. */
const ALL_WAVES = -1;
const DEFAULT_WAVE_SECONDS = 80;
/** Number of monsters in a horde if the table row doesn't define one. */
const DEFAULT_HORDE_SIZE = 60;

/**
 * Base class of the components that spawn a mode's monsters around the hero. Each mode decides when to spawn them. A
 * wave consists of bursts, which are groups of monsters that are spawned in quick succession.
 *
 * While the fight is paused, the component is disabled and receives no events.
 */
@component('BronMonsterManger')
export class BronMonsterManger extends Component {
  level = 1;
  /** Duration of each wave in seconds. */
  batchInterval: number[] = Array(8).fill(DEFAULT_WAVE_SECONDS);
  /** No monsters are spawned while there are more entities than this. */
  maxCount = 600;
  /** Currently unused. */
  isBossRound = false;
  /** Names of the prefabs in `entity/fight/`, keyed by monster type. */
  MonsterType: Record<number, string> = {
    1: 'Monster',
    2: 'MonsterElite',
    3: 'MonsterBoss',
    4: 'CanWreckItem',
  };
  RewardEvent: RewardEvent.Manager | null = null;

  protected _batchNum = 1;
  /** Duration of the current wave in seconds. */
  protected _batchTime: number | undefined = 0;
  /** Number of bursts that are still left in this wave. */
  protected _batchSumCount = 0;
  /** Half the longer side of the window. Monsters appear at a greater distance from the hero than this. */
  protected _maxLen = 0;
  /** Seconds since the last periodic check. Only subclasses use this. */
  protected _dtTime = 0;
  protected _RoundMonster: WaveEntry[] = [];
  /** Number of monsters that have been requested but not spawned yet. */
  private pendingMonsterCount = 0;
  private readonly direction = new Vec2();

  get game() {
    return Game.mgr!;
  }

  get mainRole() {
    return this.game.mainRole!;
  }

  get role() {
    return this.mainRole;
  }

  override onEnable(): void {
    this.changeListener(true);
  }

  override onDisable(): void {
    this.changeListener(false);
  }

  override onDestroy(): void {
    this.RewardEvent = null;
  }

  changeListener(_on: boolean): void {}

  init(): void {
    const { width, height } = director.windowSize;
    this._maxLen = Math.max(width, height) / 2;
    this.batchNum = 1;
    SkillModel.getInstance.cutLevelSkill = ModeCfg.Skiilpool.get(this.level);
    this.RewardEvent = new RewardEvent.Manager(this);
    this.RewardEvent.createEventList();
  }

  onUpdate(_dt: number): void {}

  // ── Levels and waves

  get batchNum(): number {
    return this._batchNum;
  }

  /** Setting the number starts that wave. */
  set batchNum(wave: number) {
    this._batchNum = wave;
    this._batchTime = this.batchInterval[wave - 1];
    this.RoundMonster = ModeCfg.MonsterLv.filter({ lv: this.level, round: wave });
    Notifier.send(ListenID.Fight_GameRound, wave);
    Notifier.send(ListenID.Fight_CountDown, this._batchTime);
  }

  get RoundMonster(): WaveEntry[] {
    return this._RoundMonster;
  }

  /** Sets the table rows of the wave. Rows that are part of every wave are appended to the given array. */
  set RoundMonster(rows: Readonly<BagMonsterLvRow>[]) {
    rows.push(...ModeCfg.MonsterLv.filter({ lv: ALL_WAVES }));
    this._RoundMonster = rows.map(createWaveEntry).filter((entry) => entry !== null);
  }

  getMonData(row: Readonly<BagMonsterLvRow>): WaveEntry | null {
    return createWaveEntry(row);
  }

  // ── Positions around the hero

  /** A random direction as a unit vector. The vector is reused, so clone it to keep it. */
  get randomD(): Vec2 {
    return this.direction.setVal(0, 1).rotateSelf((2 * platform.random() - 1) * Math.PI);
  }

  /** Random distance from the hero at which a monster appears. */
  get randomL(): number {
    return Game.random(this._maxLen + 100, this._maxLen + 200);
  }

  get randomPos(): Point {
    return this.getRandomPos(this.randomL);
  }

  getRandomPos(distance: number): Point {
    return this.getPositionFromHeroOffset(this.randomD.mulSelf(distance));
  }

  /**
   * Returns a position around the hero. `angle` is measured in degrees, counter-clockwise from 30 degrees left of
   * straight up.
   */
  getRandomPosByAngle(angle: number, distance: number): Point {
    return this.getPositionFromHeroOffset(GameUtil.AngleAndLenToPos(angle + 30, distance));
  }

  /**
   * Returns a monster's position in the formation of its burst, or null for a random position. `_index` is the
   * monster's number in the burst, starting at 1.
   */
  getMonSpPos(_row: Readonly<BagMonsterLvRow>, _index = 0): Point | null {
    return null;
  }

  isArriveOn(): boolean {
    return false;
  }

  private getPositionFromHeroOffset({ x, y }: Point): Point {
    const { position } = this.mainRole;
    return { x: position.x + x, y: position.y + y };
  }

  // ── Spawning monsters

  /** Lets a mode use its own prefab for this monster. Returns null to use the default prefab. */
  getMonsterSetType(_row: MonsterSpec): NodePoolItem | null {
    return null;
  }

  /**
   * Spawns a monster. Resolves to null if there are too many entities, if the monster's table row or node is missing,
   * or if the fight has ended in the meantime. Without `type`, the prefab keeps its own component.
   */
  async createMonster<T extends Monster = Monster>(
    spec: MonsterSpec,
    { x, y }: Point,
    type?: new () => T,
  ): Promise<T | null> {
    const monsterRow = Cfg.Monster.get(spec.monsterID);
    if (!monsterRow) {
      log.error('没有找到怪物配置', spec.name);
      return null;
    }
    const { game } = this;
    if (game._entityNode.children.length > this.maxCount) return null;
    if (monsterRow.type === MonsterType.Boss) Notifier.send(ListenID.Fight_ShowGameTips, 3, 'Boss来袭');
    const item =
      this.getMonsterSetType(spec) ?? NodePool.spawn(`entity/fight/${this.MonsterType[monsterRow.type]}`);
    const node = await new Promise<Node | null>((onSpawned) => item.setNodeAssetFinishCall(onSpawned));
    try {
      if (node && Game.mgr === game) return this.setUpMonster(node, spec, { x, y }, type);
      if (!node) log.error('怪物生成错误', monsterRow.name);
    } catch (error) {
      log.report(`Failed to spawn the monster ${monsterRow.name}`, error);
    }
    NodePool.despawn(item);
    return null;
  }

  /** Sets up the node as a new monster and adds it to the fight. */
  private setUpMonster<T extends Monster>(
    node: Node,
    spec: MonsterSpec,
    position: Point,
    type?: new () => T,
  ): T {
    const { game } = this;
    const monster = ensureComponentOfType(node, 'Monster', type);
    node.parent = game._entityNode;
    node.setActive(true).setAttribute({ opacity: 255 });
    monster.setPosition(position);
    monster.monsterId = spec.monsterID;
    monster.lvCfg = copyRow(spec);
    monster.init();
    monster.steering.setTargetAgent1(this.mainRole);
    game.monsterMap.set(monster.ID, monster);
    game.elementMap.set(monster.ID, monster);
    return monster;
  }

  /** Spawns one of the row's monsters, chosen at random. */
  createMonsterByMonseterID<T extends Monster = Monster>(
    row: Readonly<BagMonsterLvRow>,
    position: Point,
    type?: new () => T,
  ): Promise<T | null> {
    return this.createMonster({ ...row, monsterID: GameUtil.randomArr(row.monId)! }, position, type);
  }

  /** Whether all monsters of the wave have been spawned. Monsters that couldn't be created count as spawned. */
  get isWaveFullySpawned(): boolean {
    return this._batchSumCount <= 0 && this.pendingMonsterCount === 0;
  }

  private spawnMonsterBurst(count: number, interval: number, spawn: () => Promise<void>): void {
    this.pendingMonsterCount += count;
    const onSpawned = () => {
      this.pendingMonsterCount--;
    };
    Game.timer(() => void spawn().finally(onSpawned), interval, count);
  }

  /**
   * Spawns the monsters of a burst one after the other. They appear at the given position, in the row's formation, or
   * at random positions.
   */
  addMonsterById(entry: WaveEntry, position?: Point): void {
    const fixedPosition = position && { x: position.x, y: position.y };
    let index = 0;
    this.spawnMonsterBurst(entry.Count, entry.bronSpeed, () => {
      index++;
      return this.spawnWalkingMonster(
        entry,
        fixedPosition ?? this.getMonSpPos(entry, index) ?? this.randomPos,
      );
    });
    this._batchSumCount--;
  }

  /** Spawns a ring of monsters around the hero. Every second monster is farther away. */
  addMonsterTide(entry: WaveEntry): void {
    log.info('生成兽潮');
    Notifier.send(ListenID.Fight_GameMonsterCome);
    const distance = this.randomL;
    let index = 0;
    this.spawnMonsterBurst(entry.Count || DEFAULT_HORDE_SIZE, 0.05, () => {
      const position = GameUtil.AngleAndLenToPos(6 * index, distance + (index % 2) * 200);
      index++;
      return this.spawnWalkingMonster(entry, this.getPositionFromHeroOffset(position));
    });
  }

  /**
   * Spawns packs of monsters that run past the hero. Each pack comes from a different corner, one second after the
   * previous pack.
   */
  addSprintMonster(entry: WaveEntry): void {
    const distance = this.randomL;
    GameUtil.getRandomInArray([45, 135, 225, 315], Game.randomInt(2, 4)).forEach((angle, packIndex) => {
      Game.timerOnce(() => this.spawnSprintingMonsters(entry, angle, distance), packIndex);
    });
  }

  private spawnSprintingMonsters(entry: WaveEntry, angle: number, distance: number): void {
    const positionAhead = this.getPositionFromHeroOffset(
      this.mainRole.forwardDirection.normalize().mulSelf(100),
    );
    const start = GameUtil.AngleAndLenToPos(angle, 1.5 * distance).add(positionAhead);
    const target = GameUtil.AngleAndLenToPos(angle + 180, 2 * distance).add(positionAhead);
    this.spawnMonsterBurst(entry.Count || DEFAULT_HORDE_SIZE, 0, async () =>
      (await this.createMonster(entry, start))?.toSprint(target),
    );
  }

  private async spawnWalkingMonster(entry: WaveEntry, position: Point): Promise<void> {
    (await this.createMonster(entry, position))?.toMove();
  }
}
