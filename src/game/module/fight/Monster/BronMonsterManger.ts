import { Component, component, director, host, log, type Node, type Point, Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg, copyRow } from '#game/config/Cfg';
import { MonsterKind } from '#game/config/MonsterCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
import { ModeCfg } from '#game/module/fight/world/ModeCfg';
import { replacePart } from '#game/module/fight/world/spawning';
import { NodePool } from '#game/module/pool/NodePool';
import type { NodePoolItem } from '#game/module/pool/NodePoolItem';
import { GameUtil } from '#game/util/GameUtil';
import { RewardEvent } from './RewardEvent';
import { type MonsterOrder, type WaveEntry, waveEntryOf } from './WaveEntry';

/** Level of the rows that join every wave. */
const EVERY_LEVEL = -1;
const WAVE_SECONDS = 80;
/** Monsters of a horde whose row names no number. */
const HORDE = 60;

/**
 * Base of the waves of all modes: knows level and wave, and makes monsters around the hero. A mode decides when. While
 * the fight is paused the component is off, and deaf.
 */
@component('BronMonsterManger')
export class BronMonsterManger extends Component {
  level = 1;
  /** Seconds of each wave. */
  batchInterval: number[] = Array(8).fill(WAVE_SECONDS);
  /** No monster is made among more nodes than these. */
  maxCount = 600;
  /** While it is true, waves make no bursts. */
  isBossRound = false;
  /** Prefabs below `entity/fight/` by the kind's type. */
  MonsterType: Record<number, string> = {
    1: 'Monster',
    2: 'MonsterElite',
    3: 'MonsterBoss',
    4: 'CanWreckItem',
  };
  RewardEvent: RewardEvent.Manager | null = null;

  protected _batchNum = 1;
  /** Seconds of the current wave. */
  protected _batchTime: number | undefined = 0;
  /** Bursts that the wave still has to make. */
  protected _batchSumCount = 0;
  /** Half the longer side of the window: monsters come from beyond it. */
  protected _maxLen = 0;
  /** Seconds that a mode's update gathers. */
  protected _dtTime = 0;
  protected _RoundMonster: WaveEntry[] = [];
  /** Monsters that were called and haven't come yet. */
  private coming = 0;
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

  // ── Waves

  get batchNum(): number {
    return this._batchNum;
  }

  /** Begins the wave. */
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

  /** Takes level rows, and adds those that join every wave to the list that it is given. */
  set RoundMonster(rows: Readonly<BagMonsterLvRow>[]) {
    rows.push(...ModeCfg.MonsterLv.filter({ lv: EVERY_LEVEL }));
    this._RoundMonster = rows.map(waveEntryOf).filter((entry) => entry !== null);
  }

  getMonData(row: Readonly<BagMonsterLvRow>): WaveEntry | null {
    return waveEntryOf(row);
  }

  // ── Places; angles count from straight up, counter-clockwise

  /** Any way, as one shared unit vector. */
  get randomD(): Vec2 {
    return this.direction.setVal(0, 1).rotateSelf((2 * host.random() - 1) * Math.PI);
  }

  /** How far from the hero a monster appears. */
  get randomL(): number {
    return Game.random(this._maxLen + 100, this._maxLen + 200);
  }

  get randomPos(): Point {
    return this.getRandomPos(this.randomL);
  }

  getRandomPos(distance: number): Point {
    return this.around(this.randomD.mulSelf(distance));
  }

  /** In degrees. */
  getRandomPosByAngle(angle: number, distance: number): Point {
    return this.around(GameUtil.AngleAndLenToPos(angle + 30, distance));
  }

  /** Where the burst's monster of this number, from 1 on, stands in a formation; null = anywhere. */
  getMonSpPos(_row: Readonly<BagMonsterLvRow>, _index = 0): Point | null {
    return null;
  }

  isArriveOn(): boolean {
    return false;
  }

  private around({ x, y }: Point): Point {
    const { position } = this.mainRole;
    return { x: position.x + x, y: position.y + y };
  }

  // ── Monsters

  /** A prefab of the mode's own for the row. */
  getMonsterSetType(_row: MonsterOrder): NodePoolItem | null {
    return null;
  }

  /**
   * Null when there is no room, no such kind or no node for it, or when the fight has ended meanwhile. Without a class
   * the prefab's own one stays.
   */
  async createMonster<T extends Monster = Monster>(
    order: MonsterOrder,
    { x, y }: Point,
    type?: new () => T,
  ): Promise<T | null> {
    const kind = Cfg.Monster.get(order.monsterID);
    if (!kind) {
      log.error('没有找到怪物配置', order.name);
      return null;
    }
    const { game } = this;
    if (game._entityNode.children.length > this.maxCount) return null;
    if (kind.type === MonsterKind.Boss) Notifier.send(ListenID.Fight_ShowGameTips, 3, 'Boss来袭');
    const item =
      this.getMonsterSetType(order) ?? NodePool.spawn(`entity/fight/${this.MonsterType[kind.type]}`);
    const node = await new Promise<Node | null>((arrive) => item.setNodeAssetFinishCall(arrive));
    try {
      if (node && Game.mgr === game) return this.release(node, order, { x, y }, type);
      if (!node) log.error('怪物生成错误', kind.name);
    } catch (error) {
      log.report(kind.name, error);
    }
    NodePool.despawn(item);
    return null;
  }

  /** Begins a monster's life. */
  private release<T extends Monster>(node: Node, order: MonsterOrder, place: Point, type?: new () => T): T {
    const { game } = this;
    const monster = replacePart(node, 'Monster', type);
    node.parent = game._entityNode;
    node.setActive(true).setAttribute({ opacity: 255 });
    monster.setPosition(place);
    monster.monsterId = order.monsterID;
    monster.lvCfg = copyRow(order);
    monster.init();
    monster.steering.setTargetAgent1(this.mainRole);
    game.monsterMap.set(monster.ID, monster);
    game.elementMap.set(monster.ID, monster);
    return monster;
  }

  /** One of the row's kinds. */
  createMonsterByMonseterID<T extends Monster = Monster>(
    row: Readonly<BagMonsterLvRow>,
    place: Point,
    type?: new () => T,
  ): Promise<T | null> {
    return this.createMonster({ ...row, monsterID: GameUtil.randomArr(row.monId)! }, place, type);
  }

  /** All of the wave have come: those that could not be made count, too. */
  get isSpent(): boolean {
    return this._batchSumCount <= 0 && this.coming === 0;
  }

  private burst(count: number, interval: number, send: () => Promise<void>): void {
    this.coming += count;
    const arrive = () => {
      this.coming--;
    };
    Game.timer(() => void send().finally(arrive), interval, count);
  }

  /** A burst, one monster after the other: at the place, in the row's formation, or from anywhere. */
  addMonsterById(entry: WaveEntry, place?: Point): void {
    const spot = place && { x: place.x, y: place.y };
    let index = 0;
    this.burst(entry.Count, entry.bronSpeed, () => {
      index++;
      return this.sendMonster(entry, spot ?? this.getMonSpPos(entry, index) ?? this.randomPos);
    });
    this._batchSumCount--;
  }

  /** Closes a ring around the hero, every second one farther out. */
  addMonsterTide(entry: WaveEntry): void {
    log.info('生成兽潮');
    Notifier.send(ListenID.Fight_GameMonsterCome);
    const distance = this.randomL;
    let index = 0;
    this.burst(entry.Count || HORDE, 0.05, () => {
      const place = GameUtil.AngleAndLenToPos(6 * index, distance + (index % 2) * 200);
      index++;
      return this.sendMonster(entry, this.around(place));
    });
  }

  /** Packs that run past the hero, each from another corner and a second after the last. */
  addSprintMonster(entry: WaveEntry): void {
    const distance = this.randomL;
    GameUtil.getRandomInArray([45, 135, 225, 315], Game.randomInt(2, 4)).forEach((angle, turn) => {
      Game.timerOnce(() => this.sprint(entry, angle, distance), turn);
    });
  }

  private sprint(entry: WaveEntry, angle: number, distance: number): void {
    const ahead = this.around(this.mainRole.forwardDirection.normalize().mulSelf(100));
    const start = GameUtil.AngleAndLenToPos(angle, 1.5 * distance).add(ahead);
    const target = GameUtil.AngleAndLenToPos(angle + 180, 2 * distance).add(ahead);
    this.burst(entry.Count || HORDE, 0, async () =>
      (await this.createMonster(entry, start))?.toSprint(target),
    );
  }

  private async sendMonster(entry: WaveEntry, place: Point): Promise<void> {
    (await this.createMonster(entry, place))?.toMove();
  }
}
