import { Color, component, field, host, instantiate, Label, Node, Sprite, tween, type Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { endFight } from '#game/module/fight/util/endFight';
import { flareUp } from '#game/module/fight/util/showGain';
import { LevelScene } from '#game/module/smallModes/LevelScene';
import { HALF_WIDTH, type LevelParam } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { DragonFigure } from '../game/DragonFigure';
import { DragonWarHead, type RoadRow } from '../game/DragonWarHead';
import { DragonWarWorld } from '../game/DragonWarWorld';
import { M37_Battle } from '../game/M37_Battle';
import { bodiesAfter, enemyBodies, isLoss, type RoadEntry, Sum, textOf } from '../game/sums';

/** The run goes on in even steps, however fast the screen is. */
const STEP = 1 / 60;
/** Rows appear above the tallest screen, and go below it. */
const START = 950;
const GONE = -1100;
/** Half of the head's width. */
const HEAD_HALF = 116;
/** Sideways, a part hangs no farther from the one before it: a quick thumb doesn't tear the dragon apart. */
const BEND = 45;
/** From the head's middle to its snout. */
const SNOUT = 90;
/** Between two gates. */
const SEAM = 4;
/** In so many parts a lock takes what it wants, one each tenth of a second. */
const DRAIN = { parts: 20, steps: 6 };
/** They glow above the lava: their shade looked like dirt. In each step a new one comes with this chance. */
const CLOUD_CHANCE = 0.01;
const GLOW = Color.hex('#ff9a4a');
const CLOUDS = ['img/ModeChains/bg/yun01', 'img/ModeChains/bg/yun02'];

/** A dragon's road through gates with numbers, and the battle at its end. */
@component('M37_FightScene')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
export class M37_FightScene extends LevelScene<DragonWarWorld> {
  /** Holds the dragon, and shrinks as it grows. */
  @field(Node) scaleNode!: Node;
  /** The rows. */
  @field(Node) roadNode!: Node;
  @field(Node) wallPrefab!: Node;
  @field(Node) lockPrefab!: Node;
  @field(Node) doorNode!: Node;
  @field(M37_Battle) battleNode!: M37_Battle;
  /** Holds the clouds that drift by. */
  @field(Node) cloudNode!: Node;
  /** Says what the dragon has gained. */
  @field(Label) tips!: Label;
  @field(Number) bodyOffset = -50;
  @field(Number) maxShowBody = 20;
  @field(Number) minScale = 0.55;
  /** In units a second. */
  @field(Number) wallMoveSpeed = 500;
  /** The head moves no farther to a side in a step. */
  @field(Number) maxMoveSpeed = 55;

  private dragon!: DragonFigure;
  private bodyCount = 0;
  private rows: RoadRow[] = [];
  /** Sideways places of the dragon's parts on the screen, from the head. */
  private trail: number[] = [];
  private moveLeft = 0;
  private rowSeconds = 0;
  private stepSeconds = 0;
  private isFighting = false;
  private lock: { rest: number; part: number; wait: number; label: Label } | null = null;

  protected override createWorld(param: LevelParam): DragonWarWorld {
    return new DragonWarWorld(param);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M37_DragonWarMove, this.drogonMove, this);
    Notifier.changeListener(on, ListenID.M37_Wall_Enter, this.wallEnter, this);
    this.battleNode.changeListener(on);
  }

  protected override begin(game: DragonWarWorld): void {
    this.dragon = new DragonFigure(this.scaleNode, game.mode.roleConfig.uiSpine!.split(';'), 'idle');
    this.dragon.head.addComponent(DragonWarHead);
    this.trail = Array(this.maxShowBody + 2).fill(0);
    super.begin(game);
    this.addBody(1, false);
  }

  protected override onFrame(dt: number): void {
    super.onFrame(dt);
    const game = this.game!;
    if (game.gameState !== Game.State.START || game.isOver) return;
    this.stepSeconds += Math.min(dt, 0.1);
    for (; this.stepSeconds >= STEP && !game.isOver; this.stepSeconds -= STEP) this.step();
  }

  pauseGame(paused: boolean): void {
    this.game?.gamePause(paused);
  }

  private step(): void {
    if (this.isFighting) {
      this.battleNode.onUpdate();
      return;
    }
    this.updatePosition();
    this.updateCloud();
    if (this.lock) this.onLockReduce(this.lock);
    else this.updateWall();
  }

  // ── The dragon

  /** A finger may tell of several moves in a step. */
  drogonMove({ x }: Vec2): void {
    if (!this.lock && !this.isFighting) this.moveLeft += x;
  }

  /** Every part follows the one before it, a step later or as far as it has to. */
  updatePosition(): void {
    const { trail, maxMoveSpeed, bodyOffset } = this;
    const { scale } = this.scaleNode;
    const by = GameUtil.clampf(this.moveLeft, -maxMoveSpeed, maxMoveSpeed);
    this.moveLeft -= by;
    trail.copyWithin(1, 0);
    const bound = HALF_WIDTH - HEAD_HALF * scale;
    trail[0] = GameUtil.clampf(trail[0] + by, -bound, bound);
    let x = trail[0] / scale;
    this.dragon.parts.forEach((part, i) => {
      x += GameUtil.clampf(trail[i] / scale - x, -BEND, BEND);
      part.setPosition(x, bodyOffset * i);
    });
  }

  addBody(count: number, hasTip = true): void {
    this.bodyCount += count;
    if (hasTip) this.showTips(count);
    this.onBodyChange();
  }

  /** With the last one the run is lost. */
  removeBody(count: number): void {
    this.bodyCount = Math.max(0, this.bodyCount - count);
    this.onBodyChange();
    if (this.bodyCount === 0) endFight(false);
  }

  onBodyChange(): void {
    const shown = Math.min(this.bodyCount, this.maxShowBody);
    this.dragon.setBodyCount(shown);
    tween(this.scaleNode)
      .stopLast()
      .to(1, { scale: 1 - (shown / this.maxShowBody) * (1 - this.minScale) })
      .start();
    Notifier.send(ListenID.M37_DragonWarPowerChange, this.bodyCount);
  }

  showTips(gain: number): void {
    flareUp(this.game!, { x: this.trail[0], y: this.scaleNode.y }, 1.8);
    this.tips.string = `+${gain}`;
    const { node } = this.tips;
    node.setAttribute({
      active: true,
      x: this.trail[0],
      y: this.scaleNode.y + 130,
      scale: 0.4,
      opacity: 255,
    });
    tween(node).stopLast().to(0.15, { scale: 1.2 }).by(0.5, { y: 90 }).to(0.2, { opacity: 0 }).start();
  }

  // ── The road

  updateWall(): void {
    const by = this.wallMoveSpeed * STEP;
    this.game!.scroll(by);
    const { wallConfigs } = this.game!.mode;
    this.rowSeconds += STEP;
    if (wallConfigs.length > 0 && this.rowSeconds > wallConfigs[0].bronTime) {
      this.rowSeconds = 0;
      this.createWall(wallConfigs.shift()!);
    }
    const snout = this.scaleNode.y + SNOUT * this.scaleNode.scale;
    for (const row of this.rows) {
      row.node.y -= by;
      if (!row.isEntered && row.node.y <= snout) this.reach(row);
    }
    while (this.rows[0]?.node.y < GONE) this.rows.shift()!.node.destroy();
  }

  createWall({ buffList }: Readonly<BagMonsterLvRow>): void {
    const entries = buffList as RoadEntry[];
    const node = this.roadNode.addChild(new Node('row'));
    node.y = START;
    entries.forEach((entry, i) => {
      const [kind] = entry;
      const source =
        kind === Sum.Door ? this.doorNode : kind === Sum.Lock ? this.lockPrefab : this.wallPrefab;
      const thing = instantiate(source);
      thing.parent = node;
      thing.active = true;
      thing.x = kind >= Sum.Lock ? 0 : ((i === 0 ? -1 : 1) * HALF_WIDTH) / 2;
      thing.getComByChild(Label, 'label')!.string = String(
        kind === Sum.Door ? enemyBodies(entry) : textOf(entry),
      );
      thing.getChildByName('redBg')?.setActive(isLoss(entry));
      if (kind !== Sum.Door) this.updateEntity(thing);
    });
    this.rows.push({ node, entries, isEntered: false });
  }

  /** A lock closes the road, a gate half of it. */
  updateEntity(node: Node): void {
    const width = node.getChildByName('lockIcon') ? 2 * HALF_WIDTH : HALF_WIDTH - SEAM;
    for (const name of ['bg', 'redBg']) node.getChildByName(name)?.setAttribute({ width });
  }

  private reach(row: RoadRow): void {
    this.dragon.head.getComponent(DragonWarHead)!.onCollisionEnter(row, this.trail[0]);
    const [[kind, n]] = row.entries;
    if (kind !== Sum.Lock) return;
    const label = row.node.children[0].getComByChild(Label, 'label')!;
    this.lock = { rest: n, part: Math.max(1, Math.floor(n / DRAIN.parts)), wait: 0, label };
  }

  wallEnter(entry: RoadEntry): void {
    const [kind] = entry;
    if (kind === Sum.Door) this.checkFighting(entry);
    if (kind >= Sum.Lock) return;
    const gain = bodiesAfter(this.bodyCount, entry) - this.bodyCount;
    Manager.audio.playAudio(isLoss(entry) ? SoundDefine.skill_sdl : SoundDefine.ui_mergelv2);
    if (gain > 0) this.addBody(gain);
    else this.removeBody(-gain);
  }

  /** The lock takes its bodies one after the other, and opens when it has them all. */
  onLockReduce(lock: NonNullable<typeof this.lock>): void {
    if (--lock.wait > 0) return;
    lock.wait = DRAIN.steps;
    if (lock.rest === 0) {
      lock.label.node.parent!.active = false;
      Manager.audio.playAudio(SoundDefine.sfx_goldhit);
      this.lock = null;
      return;
    }
    const part = Math.min(lock.part, lock.rest);
    lock.rest -= part;
    lock.label.string = String(lock.rest);
    Manager.audio.playAudio(SoundDefine.sfx_pop_1);
    this.removeBody(part);
  }

  // ── The clouds

  getCloud(): Node {
    const cloud = this.cloudNode.children.find(({ active }) => !active) ?? new Node('cloud');
    const sprite = cloud.getComponent(Sprite) ?? cloud.addComponent(Sprite);
    cloud.color = GLOW;
    void Manager.loader.loadSpriteToSprit(GameUtil.randomArr(CLOUDS)!, sprite, this.node);
    return cloud;
  }

  /** They drift over the ground, also while a lock holds the dragon. */
  updateCloud(): void {
    if (host.random() < CLOUD_CHANCE) {
      const x = GameUtil.random(-HALF_WIDTH, HALF_WIDTH);
      this.getCloud().setAttribute({ parent: this.cloudNode, active: true, opacity: 40, x, y: START });
    }
    for (const cloud of this.cloudNode.children) {
      cloud.y -= this.wallMoveSpeed * STEP;
      if (cloud.y < GONE) cloud.active = false;
    }
  }

  checkFighting(door: RoadEntry): void {
    this.isFighting = true;
    this.scaleNode.active = false;
    this.roadNode.active = false;
    this.cloudNode.active = false;
    this.battleNode.open(door, this.bodyCount, this);
  }
}
