import { type Node, Tween, tween, type Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Manager } from '#game/manager/Manager';
import { DuelWorld, PLAYER } from '#game/module/duels/DuelWorld';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { ModeThrowingKnifeModel } from '../ModeThrowingKnifeModel';
import { MTKMonster } from './MTKMonster';
import { MTKRole } from './MTKRole';
import { SpawningMgr } from './SpawningMgr';

const OPPONENT = 'monster';
/** So far a hit throws its victim back. */
const BACK = 200;
const LEAN = 36;
/** Whoever is looked at stands so far below the middle: tips come there. */
const HEADROOM = 200;
/** Inside the map's edges: a shaken camera sees beyond its place. */
const EDGE = 20;
/** Seconds in which the camera turns to somebody, and for which it then rests on him. */
const TURN = 0.6;
const REST = 1.4;

/** Two throw knives at each other by turns. Whoever is hit is thrown back, so the way grows. */
export class KnifeWorld extends DuelWorld<MTKRole> {
  /** Hits that somebody has lived through. */
  hitBackNum = 0;
  /** The knife under way. */
  curBullet: BulletBase | null = null;
  monster: MTKMonster | null = null;
  declare bronMonsterMgr: SpawningMgr | null;
  protected override readonly hasBodies = false;
  private isSomebodyThrown = false;

  override get mode(): ModeThrowingKnifeModel {
    return ModeThrowingKnifeModel.instance;
  }

  protected override async setUp(map: Node): Promise<void> {
    await super.setUp(map);
    this.keepCameraOn(map);
    await this.createRole(this.placeOf(PLAYER));
    this.addSpawner(SpawningMgr);
    const row = ModeCfg.MonsterLv.find({ lv: this.miniGameCfg.lvid })!;
    await this.createMonster(row, this.placeOf(OPPONENT));
  }

  async createRole(position: Vec2): Promise<MTKRole> {
    const { gameCamera } = this;
    const role = await this.placeHero(MTKRole, position);
    gameCamera.setPosition(position);
    gameCamera.lookPos.set(position);
    // Within its limits.
    gameCamera.lateUpdate();
    return role;
  }

  async createMonster(row: Readonly<BagMonsterLvRow>, position: Vec2): Promise<MTKMonster> {
    this.monster = await this.placeMonster(MTKMonster, row, position);
    return this.monster;
  }

  // ── Camera

  /** Nothing beyond the map is seen, unless the screen is larger. */
  private keepCameraOn({ width, height }: Node): void {
    const screen = Manager.vo.designSize;
    const x = Math.max(0, (width - screen.width) / 2 - EDGE);
    const y = Math.max(0, (height - screen.height) / 2 - EDGE);
    this.gameCamera.setMoveLimt([-x, x], [-y, y]);
  }

  /** At one after the other. */
  lookAt(...fighters: OrganismBase[]): void {
    const { gameCamera } = this;
    gameCamera.setTargetNode(null);
    Tween.stopAllByTarget(gameCamera.lookPos);
    const look = Game.tween(gameCamera.lookPos);
    for (const { position } of fighters)
      look.to(TURN, { x: position.x, y: position.y + HEADROOM }, { easing: 'sineInOut' }).delay(REST);
    look.start();
  }

  private followWith(fighter: OrganismBase): void {
    Tween.stopAllByTarget(this.gameCamera.lookPos);
    this.gameCamera.setTargetNode(fighter);
  }

  // ── A throw and what it does

  beginFlight(): void {
    this.curBullet = null;
    this.bronMonsterMgr!.beginFlight();
  }

  follow(knife: BulletBase): void {
    this.curBullet = knife;
    this.followWith(knife);
  }

  /** The knife is gone, and whoever it hit stands again. */
  get isFlightOver(): boolean {
    return !!this.curBullet && !this.curBullet.isActive && !this.isSomebodyThrown;
  }

  /** Somebody was hit and lives, at least until he has landed. */
  throwBack(victim: OrganismBase, landed = () => {}): void {
    const { node } = victim;
    const side = this.sideOf(victim);
    this.hitBackNum++;
    this.isSomebodyThrown = true;
    this.followWith(victim);
    const way = { x: side * BACK, y: BACK };
    tween(node)
      .to(0.1, { angle: -LEAN * side })
      .start();
    tween(node)
      .bezierBy(0.4, way, way, { x: side * BACK, y: 0 })
      .set({ angle: 0 })
      .call(() => {
        this.isSomebodyThrown = false;
        landed();
      })
      .start();
  }

  /** His last hit: head over heels out of sight, while the camera stays. */
  throwOff(victim: OrganismBase): void {
    const { node } = victim;
    const side = this.sideOf(victim);
    this.gameCamera.setTargetNode(null);
    tween(node)
      .by(0.5, { angle: -400 * side })
      .start();
    tween(node)
      .bezierBy(0.5, { x: side * 100, y: 400 }, { x: side * 300, y: 600 }, { x: side * 560, y: 300 })
      .start();
  }

  /** Away from his opponent: 1 = to the right. */
  private sideOf(fighter: OrganismBase): number {
    return fighter === this.mainRole ? -1 : 1;
  }
}
