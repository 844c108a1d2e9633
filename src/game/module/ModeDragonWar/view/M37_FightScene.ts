import {
  Color,
  component,
  field,
  instantiate,
  Label,
  Node,
  platform,
  Sprite,
  tween,
  type Vec2,
} from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { showRewardEffect } from '#game/module/fight/util/showPowerUpEffect';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import { HALF_FIELD_WIDTH, type LevelParam } from '#game/module/miniGames/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { DragonWarHead, type GateRow } from '../game/DragonWarHead';
import { DragonWarWorld } from '../game/DragonWarWorld';
import {
  type GateSpec,
  GateType,
  getBodyCountAfterGate,
  getEnemyBodyCount,
  getGateText,
  reducesStrength,
} from '../game/gates';
import { M37_Battle } from '../game/M37_Battle';
import { SegmentedDragon } from '../game/SegmentedDragon';

/** Length of a simulation step in seconds. Fixed steps keep the speed of the run independent of the frame rate. */
const SIMULATION_STEP_SECONDS = 1 / 60;
/** Height at which rows and clouds appear, above the top of the tallest screen. */
const OFFSCREEN_SPAWN_Y = 950;
/** Height at which rows and clouds are removed, below the bottom of the tallest screen. */
const OFFSCREEN_REMOVAL_Y = -1100;
const HALF_HEAD_WIDTH = 116;
/** Maximum horizontal distance between two neighbouring parts, so that a quick drag doesn't tear the dragon apart. */
const MAX_X_DISTANCE_BETWEEN_SEGMENTS = 45;
/** Distance from the middle of the head to its snout. */
const SNOUT_OFFSET_Y = 90;
/** Space between the two gates of a row. */
const GAP_BETWEEN_GATES = 4;
/** A lock takes the dragon's strength in about `portions` portions, one every `stepsPerPortion` simulation steps. */
const LOCK_COUNTDOWN = { portions: 20, stepsPerPortion: 6 };
const CLOUD_SPAWN_CHANCE_PER_STEP = 0.01;
/** The clouds glow, because dark clouds looked like dirt on the lava. */
const CLOUD_COLOR = Color.fromHex('#ff9a4a');
const CLOUD_IMAGE_PATHS = ['img/ModeChains/bg/yun01', 'img/ModeChains/bg/yun02'];

/**
 * A dragon runs down a road through gates that make it stronger or weaker. At the end of the road, it fights another
 * dragon. Some names call the dragon's strength "bodies".
 */
@component('M37_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M37_FightScene extends LevelScene<DragonWarWorld> {
  /** Holds the dragon. The scale gets smaller as the dragon gets longer. */
  @field(Node) scaleNode!: Node;
  /** Holds the rows of gates. */
  @field(Node) roadNode!: Node;
  @field(Node) wallPrefab!: Node;
  @field(Node) lockPrefab!: Node;
  @field(Node) doorNode!: Node;
  @field(M37_Battle) battleNode!: M37_Battle;
  /** Holds the clouds that drift by. */
  @field(Node) cloudNode!: Node;
  /** Shows how much strength the dragon has gained. */
  @field(Label) tips!: Label;
  @field(Number) bodyOffset = -50;
  @field(Number) maxShowBody = 20;
  @field(Number) minScale = 0.3;
  /** Speed of the road in units per second. */
  @field(Number) wallMoveSpeed = 500;
  /** Maximum horizontal distance that the head moves in a simulation step. */
  @field(Number) maxMoveSpeed = 55;

  protected override readonly resultDelaySeconds = 0.2;
  private dragon!: SegmentedDragon;
  private dragonStrength = 0;
  private rows: GateRow[] = [];
  /** Horizontal screen positions of the dragon's parts, starting with the head. */
  private segmentXPositions: number[] = [];
  private pendingDragonOffsetX = 0;
  private secondsSinceLastGateRow = 0;
  private secondsToSimulate = 0;
  private isInBattle = false;
  private lock: { remaining: number; portion: number; waitSteps: number; label: Label } | null = null;

  protected override createWorld(param: LevelParam): DragonWarWorld {
    return new DragonWarWorld(param);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M37_DragonWarMove, this.drogonMove, this);
    Notifier.changeListener(on, ListenID.M37_Wall_Enter, this.wallEnter, this);
    this.battleNode.changeListener(on);
  }

  protected override startLevel(game: DragonWarWorld): void {
    this.dragon = new SegmentedDragon(this.scaleNode, game.mode.roleConfig.uiSpine!.split(';'), 'idle');
    this.dragon.head.addComponent(DragonWarHead);
    this.segmentXPositions = Array(this.maxShowBody + 2).fill(0);
    super.startLevel(game);
    this.addBody(1, false);
  }

  protected override updateFight(dt: number): void {
    super.updateFight(dt);
    const game = this.game!;
    if (game.gameState !== Game.State.START || game.isOver) return;
    this.secondsToSimulate += Math.min(dt, 0.1);
    while (this.secondsToSimulate >= SIMULATION_STEP_SECONDS && !game.isOver) {
      this.secondsToSimulate -= SIMULATION_STEP_SECONDS;
      this.simulateStep();
    }
  }

  pauseGame(paused: boolean): void {
    this.game?.gamePause(paused);
  }

  private simulateStep(): void {
    if (this.isInBattle) {
      this.battleNode.onUpdate();
      return;
    }
    this.updatePosition();
    this.updateCloud();
    if (this.lock) this.onLockReduce(this.lock);
    else this.updateWall();
  }

  /** Adds up the distances, because the finger may move several times in a simulation step. */
  drogonMove({ x }: Vec2): void {
    if (!this.lock && !this.isInBattle) this.pendingDragonOffsetX += x;
  }

  /**
   * Moves the head towards the player's finger. Every other part follows the part in front of it one step later, at a
   * horizontal distance of at most `MAX_X_DISTANCE_BETWEEN_SEGMENTS`.
   */
  updatePosition(): void {
    const { segmentXPositions, maxMoveSpeed, bodyOffset } = this;
    const { scale } = this.scaleNode;
    const distance = GameUtil.clampf(this.pendingDragonOffsetX, -maxMoveSpeed, maxMoveSpeed);
    this.pendingDragonOffsetX -= distance;
    segmentXPositions.copyWithin(1, 0);
    const bound = HALF_FIELD_WIDTH - HALF_HEAD_WIDTH * scale;
    segmentXPositions[0] = GameUtil.clampf(segmentXPositions[0] + distance, -bound, bound);
    let x = segmentXPositions[0] / scale;
    this.dragon.bodyParts.forEach((part, i) => {
      x += GameUtil.clampf(
        segmentXPositions[i] / scale - x,
        -MAX_X_DISTANCE_BETWEEN_SEGMENTS,
        MAX_X_DISTANCE_BETWEEN_SEGMENTS,
      );
      part.setPosition(x, bodyOffset * i);
    });
  }

  addBody(count: number, hasTip = true): void {
    this.dragonStrength += count;
    if (hasTip) this.showTips(count);
    this.onBodyChange();
  }

  /** Reduces the dragon's strength by `count`. The run is lost when the strength reaches 0. */
  removeBody(count: number): void {
    this.dragonStrength = Math.max(0, this.dragonStrength - count);
    this.onBodyChange();
    if (this.dragonStrength === 0) endFight(false);
  }

  onBodyChange(): void {
    const visibleBodies = Math.min(this.dragonStrength, this.maxShowBody);
    this.dragon.setBodyCount(visibleBodies);
    tween(this.scaleNode)
      .stopLast()
      .to(1, { scale: 1 - (visibleBodies / this.maxShowBody) * (1 - this.minScale) })
      .start();
    Notifier.send(ListenID.M37_DragonWarPowerChange, this.dragonStrength);
  }

  showTips(gain: number): void {
    showRewardEffect(this.game!, { x: this.segmentXPositions[0], y: this.scaleNode.y }, 1.8);
    this.tips.string = `+${gain}`;
    const { node } = this.tips;
    node.setAttribute({
      active: true,
      x: this.segmentXPositions[0],
      y: this.scaleNode.y + 130,
      scale: 0.4,
      opacity: 255,
    });
    tween(node).stopLast().to(0.15, { scale: 1.2 }).by(0.5, { y: 90 }).to(0.2, { opacity: 0 }).start();
  }

  updateWall(): void {
    const distance = this.wallMoveSpeed * SIMULATION_STEP_SECONDS;
    this.game!.scrollGround(distance);
    const { wallConfigs } = this.game!.mode;
    this.secondsSinceLastGateRow += SIMULATION_STEP_SECONDS;
    if (wallConfigs.length > 0 && this.secondsSinceLastGateRow > wallConfigs[0].bronTime) {
      this.secondsSinceLastGateRow = 0;
      this.createWall(wallConfigs.shift()!);
    }
    const snout = this.scaleNode.y + SNOUT_OFFSET_Y * this.scaleNode.scale;
    for (const row of this.rows) {
      row.node.y -= distance;
      if (!row.isPassed && row.node.y <= snout) this.onGateRowPassed(row);
    }
    while (this.rows[0]?.node.y < OFFSCREEN_REMOVAL_Y) this.rows.shift()!.node.destroy();
  }

  createWall({ buffList }: Readonly<BagMonsterLvRow>): void {
    const gateSpecs = buffList as GateSpec[];
    const node = this.roadNode.addChild(new Node('row'));
    node.y = OFFSCREEN_SPAWN_Y;
    gateSpecs.forEach((entry, i) => {
      const [type] = entry;
      const source =
        type === GateType.Door ? this.doorNode : type === GateType.Lock ? this.lockPrefab : this.wallPrefab;
      const gateNode = instantiate(source);
      gateNode.parent = node;
      gateNode.active = true;
      gateNode.x = type >= GateType.Lock ? 0 : ((i === 0 ? -1 : 1) * HALF_FIELD_WIDTH) / 2;
      gateNode.getComByChild(Label, 'label')!.string = String(
        type === GateType.Door ? getEnemyBodyCount(entry) : getGateText(entry),
      );
      gateNode.getChildByName('redBg')?.setActive(reducesStrength(entry));
      if (type !== GateType.Door) this.updateEntity(gateNode);
    });
    this.rows.push({ node, gates: gateSpecs, isPassed: false });
  }

  /** Sets the width of a gate. A lock covers the whole road, and any other gate covers half of it. */
  updateEntity(node: Node): void {
    const width = node.getChildByName('lockIcon')
      ? 2 * HALF_FIELD_WIDTH
      : HALF_FIELD_WIDTH - GAP_BETWEEN_GATES;
    for (const name of ['bg', 'redBg']) node.getChildByName(name)?.setAttribute({ width });
  }

  private onGateRowPassed(row: GateRow): void {
    this.dragon.head.getComponent(DragonWarHead)!.onCollisionEnter(row, this.segmentXPositions[0]);
    const [[type, n]] = row.gates;
    if (type !== GateType.Lock) return;
    const label = row.node.children[0].getComByChild(Label, 'label')!;
    this.lock = {
      remaining: n,
      portion: Math.max(1, Math.floor(n / LOCK_COUNTDOWN.portions)),
      waitSteps: 0,
      label,
    };
  }

  wallEnter(entry: GateSpec): void {
    const [type] = entry;
    if (type === GateType.Door) this.checkFighting(entry);
    if (type >= GateType.Lock) return;
    const gain = getBodyCountAfterGate(this.dragonStrength, entry) - this.dragonStrength;
    Manager.audio.playAudio(reducesStrength(entry) ? SoundDefine.skill_sdl : SoundDefine.ui_mergelv2);
    if (gain > 0) this.addBody(gain);
    else this.removeBody(-gain);
  }

  /** Takes the next portion of the dragon's strength. The lock opens when it has taken the full amount. */
  onLockReduce(lock: NonNullable<typeof this.lock>): void {
    if (--lock.waitSteps > 0) return;
    lock.waitSteps = LOCK_COUNTDOWN.stepsPerPortion;
    if (lock.remaining === 0) {
      lock.label.node.parent!.active = false;
      Manager.audio.playAudio(SoundDefine.sfx_goldhit);
      this.lock = null;
      return;
    }
    const portion = Math.min(lock.portion, lock.remaining);
    lock.remaining -= portion;
    lock.label.string = String(lock.remaining);
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    this.removeBody(portion);
  }

  getCloud(): Node {
    const cloud = this.cloudNode.children.find(({ active }) => !active) ?? new Node('cloud');
    const sprite = cloud.getComponent(Sprite) ?? cloud.addComponent(Sprite);
    cloud.color = CLOUD_COLOR;
    void Manager.loader.loadSpriteToSprit(GameUtil.randomArr(CLOUD_IMAGE_PATHS)!, sprite, this.node);
    return cloud;
  }

  /** Moves the clouds and sometimes adds one. The clouds keep moving while a lock stops the dragon. */
  updateCloud(): void {
    if (platform.random() < CLOUD_SPAWN_CHANCE_PER_STEP) {
      const x = GameUtil.random(-HALF_FIELD_WIDTH, HALF_FIELD_WIDTH);
      this.getCloud().setAttribute({
        parent: this.cloudNode,
        active: true,
        opacity: 40,
        x,
        y: OFFSCREEN_SPAWN_Y,
      });
    }
    for (const cloud of this.cloudNode.children) {
      cloud.y -= this.wallMoveSpeed * SIMULATION_STEP_SECONDS;
      if (cloud.y < OFFSCREEN_REMOVAL_Y) cloud.active = false;
    }
  }

  checkFighting(door: GateSpec): void {
    this.isInBattle = true;
    this.scaleNode.active = false;
    this.roadNode.active = false;
    this.cloudNode.active = false;
    this.battleNode.open(door, this.dragonStrength, this);
  }
}
