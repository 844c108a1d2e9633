import { type Node, system, Tween, tween, type Vec2 } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Manager } from '#game/manager/Manager';
import { DuelWorld, PLAYER_MAP_OBJECT_NAME } from '#game/module/duels/DuelWorld';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { ModeThrowingKnifeModel } from '../ModeThrowingKnifeModel';
import { MTKMonster } from './MTKMonster';
import { MTKRole } from './MTKRole';
import { SpawningMgr } from './SpawningMgr';

const OPPONENT_SPAWN_POINT_NAME = 'monster';
/** How far a hit knocks the victim back. */
const KNOCKBACK_DISTANCE = 200;
const KNOCKBACK_TILT_DEGREES = 36;
/**
 * The camera looks this far above a fighter. Otherwise, messages in the middle of the screen would hide the fighter.
 */
const CAMERA_OFFSET_Y = 200;
/**
 * Distance between the camera's limits and the edges of the map. It is needed because the camera moves beyond its
 * limits when it shakes.
 */
const CAMERA_EDGE_MARGIN = 20;
/** Seconds that the camera takes to move to a fighter. */
const CAMERA_MOVE_SECONDS = 0.6;
/** Seconds for which the camera stays at a fighter. */
const CAMERA_PAUSE_AT_FIGHTER_SECONDS = 1.4;

/**
 * A duel in which two fighters take turns throwing knives. Each hit knocks the victim back, so the distance between the
 * fighters increases.
 */
export class KnifeWorld extends DuelWorld<MTKRole> {
  /** Number of hits that have knocked a fighter back. */
  hitBackNum = 0;
  /** The knife of the current turn, or null until it is thrown. */
  curBullet: BulletBase | null = null;
  monster: MTKMonster | null = null;
  declare bronMonsterMgr: SpawningMgr | null;
  protected override readonly hasRigidBodies = false;
  private isVictimFlying = false;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    system.changeListener(on, 'resize', this.limitCameraToMap, this);
  }

  override get mode(): ModeThrowingKnifeModel {
    return ModeThrowingKnifeModel.instance;
  }

  protected override async setUp(map: Node): Promise<void> {
    await super.setUp(map);
    this.limitCameraToMap();
    await this.createRole(this.getMapObjectPosition(PLAYER_MAP_OBJECT_NAME));
    this.addSpawner(SpawningMgr);
    const row = ModeCfg.MonsterLv.find({ lv: this.miniGameCfg.lvid })!;
    await this.createMonster(row, this.getMapObjectPosition(OPPONENT_SPAWN_POINT_NAME));
  }

  async createRole(position: Vec2): Promise<MTKRole> {
    const { gameCamera } = this;
    const role = await this.spawnHero(MTKRole, position);
    gameCamera.setPosition(position);
    gameCamera.lookPos.set(position);
    // Apply the camera's limits immediately.
    gameCamera.lateUpdate();
    return role;
  }

  async createMonster(row: Readonly<BagMonsterLvRow>, position: Vec2): Promise<MTKMonster> {
    this.monster = await this.spawnMonsterOnMap(MTKMonster, row, position);
    return this.monster;
  }

  /**
   * Limits the camera so that it doesn't show anything beyond the edges of the map, unless the screen is larger than
   * the map.
   */
  private limitCameraToMap(): void {
    // The map may still be loading.
    if (!this.myTiledMap) return;
    const { width, height } = this.myTiledMap.node;
    const screen = Manager.vo.designSize;
    const x = Math.max(0, (width - screen.width) / 2 - CAMERA_EDGE_MARGIN);
    const y = Math.max(0, (height - screen.height) / 2 - CAMERA_EDGE_MARGIN);
    this.gameCamera.setMoveLimt([-x, x], [-y, y]);
    // Apply the limits immediately, because the camera doesn't move while the fight is paused.
    this.gameCamera.lateUpdate();
  }

  /** Moves the camera to the fighters, one after the other. */
  panToFighters(...fighters: OrganismBase[]): void {
    const { gameCamera } = this;
    gameCamera.setTargetNode(null);
    Tween.stopTweensOf(gameCamera.lookPos);
    const cameraMove = Game.tween(gameCamera.lookPos);
    for (const { position } of fighters)
      cameraMove
        .to(CAMERA_MOVE_SECONDS, { x: position.x, y: position.y + CAMERA_OFFSET_Y }, { easing: 'sineInOut' })
        .delay(CAMERA_PAUSE_AT_FIGHTER_SECONDS);
    cameraMove.start();
  }

  private followWithCamera(fighter: OrganismBase): void {
    Tween.stopTweensOf(this.gameCamera.lookPos);
    this.gameCamera.setTargetNode(fighter);
  }

  startKnifeFlight(): void {
    this.curBullet = null;
    this.bronMonsterMgr!.startKnifeFlight();
  }

  followKnife(knife: BulletBase): void {
    this.curBullet = knife;
    this.followWithCamera(knife);
  }

  /** Whether the knife has disappeared and the fighter that it hit has landed. */
  get hasThrowEnded(): boolean {
    return !!this.curBullet && !this.curBullet.isActive && !this.isVictimFlying;
  }

  /** Knocks back the victim of a hit, and calls `onLanded` when the victim lands. */
  knockBack(victim: OrganismBase, onLanded = () => {}): void {
    const { node } = victim;
    const direction = this.getKnockbackDirection(victim);
    this.hitBackNum++;
    this.isVictimFlying = true;
    this.followWithCamera(victim);
    const controlPoint = { x: direction * KNOCKBACK_DISTANCE, y: KNOCKBACK_DISTANCE };
    tween(node)
      .to(0.1, { angle: -KNOCKBACK_TILT_DEGREES * direction })
      .start();
    tween(node)
      .bezierBy(0.4, controlPoint, controlPoint, { x: direction * KNOCKBACK_DISTANCE, y: 0 })
      .set({ angle: 0 })
      .call(() => {
        this.isVictimFlying = false;
        onLanded();
      })
      .start();
  }

  /** Knocks a defeated fighter off the screen. The camera doesn't follow him. */
  knockOffScreen(victim: OrganismBase): void {
    const { node } = victim;
    const direction = this.getKnockbackDirection(victim);
    this.gameCamera.setTargetNode(null);
    tween(node)
      .by(0.5, { angle: -400 * direction })
      .start();
    tween(node)
      .bezierBy(
        0.5,
        { x: direction * 100, y: 400 },
        { x: direction * 300, y: 600 },
        { x: direction * 560, y: 300 },
      )
      .start();
  }

  /** Returns the direction away from the fighter's opponent. 1 is right, and -1 is left. */
  private getKnockbackDirection(fighter: OrganismBase): number {
    return fighter === this.mainRole ? -1 : 1;
  }
}
