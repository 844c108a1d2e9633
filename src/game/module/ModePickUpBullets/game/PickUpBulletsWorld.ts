import { type Node, type Point, platform, tween, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { spawnNode } from '#game/module/fight/world/spawning';
import { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { physicsSimulation, RigidBody } from '#physics';
import { DroppedBullet } from '../ammo/DroppedBullet';
import { MPUBGoodsBullet } from '../ammo/MPUBGoodsBullet';
import { MPUBGoodsBullet2 } from '../ammo/MPUBGoodsBullet2';
import { AIMING_HAND_STYLE_INDEX, MPUBMapSetting } from '../level/MPUBMapSetting';
import { ModePickUpBulletsModel } from '../ModePickUpBulletsModel';
import { MPUBRole } from './MPUBRole';
import { SpawningMgr } from './SpawningMgr';

const PREFAB_FOLDER = 'entity/fight/ModePickUpBullets/';
const FALLING_BULLET_PREFAB_PATH = `${PREFAB_FOLDER}MPUBGoodsBullet`;
const PIPE_BULLET_PREFAB_PATH = `${PREFAB_FOLDER}MPUBGoodsBullet2`;

const DEFAULT_BULLET_COUNT = 100;
const DEFAULT_BULLET_DROP_INTERVAL_SECONDS = 0.8;
/** The aiming hand releases the bullet this many seconds before the end of the interval. */
const EARLY_BULLET_RELEASE_SECONDS = 0.1;
/** Each bullet is dropped at a random position within this width. Otherwise, the bullets would stack up in a tower. */
const BULLET_DROP_AREA_WIDTH = 2;
/** The hand can move this far from the centre of the field if the level sets no limits. */
const DEFAULT_MAX_HAND_DISTANCE = 325;
/** Dropped bullets outside of this area are removed. */
const FIELD_SIZE = { width: 1000, height: 2400 };
const CUP_BOUNCE_DISTANCE = 10;
const CUP_BOUNCE_SECONDS = 0.1;

/** A hand drops bullets into a machine, and the hero fires each bullet that he catches. */
export class PickUpBulletsWorld extends LevelWorld {
  /** Number of bullets that the hand can still drop. */
  bulletNum = DEFAULT_BULLET_COUNT;
  /** Number of bullets that have come out of the pipes. */
  packBulletNum = 0;
  /** Start time of the fight, in milliseconds since 1970. */
  gameStartPlayTime = 0;
  /** Total number of monsters in the level. */
  allMonsterCount = 0;
  /** The area where the monsters walk. */
  monsterGenerateNode: Node | null = null;
  mapSettingComp: MPUBMapSetting | null = null;
  /** Position of the hand. */
  readonly joytPos = new Vec2(0, 600);
  isHandShake = false;
  declare bronMonsterMgr: SpawningMgr | null;
  protected override readonly hasRigidBodies = true;
  /** Larger than usual, because the monsters walk close together and would hide small numbers. */
  protected override readonly damageNumberScale = 1.5;

  override get mode(): ModePickUpBulletsModel {
    return ModePickUpBulletsModel.instance;
  }

  override get mainRole(): MPUBRole | null {
    return super.mainRole as MPUBRole | null;
  }

  override set mainRole(role: MPUBRole | null) {
    super.mainRole = role;
  }

  /** The hero is on the same layer as the monsters, because they can stand in front of him. */
  protected override get heroLayer(): Node {
    return this._entityNode;
  }

  protected override async setUp(map: Node): Promise<void> {
    Manager.setPhysics(true);
    physicsSimulation.usesLowAccuracy = true;
    this.scenceSize = [-DEFAULT_MAX_HAND_DISTANCE, DEFAULT_MAX_HAND_DISTANCE, 0, 0];
    // Let dropped bullets collide with each other, so that they pile up.
    Manager.setGroupMatrixByStr('Goods', 'Goods', true);
    this.bulletNum = this.miniGameCfg.bullet || DEFAULT_BULLET_COUNT;
    this.monsterGenerateNode = map.getChildByName('monster_box');
    const setting = map.getComponent(MPUBMapSetting);
    this.mapSettingComp = setting;
    for (const node of setting?.bulletsTopNodes ?? []) node.parent = this._topEffectNode;
    if (setting?.hand_box) this.joytPos.set(setting.hand_box.position);

    await this.createRole(map.getChildByName('role_box')?.position ?? new Vec2(-300, -520));
    this.addSpawner(SpawningMgr);
    Notifier.send(ListenID.M31_Update_Hand_Style);
    Game.timer(() => this.dropBullet(), this.bulletDropIntervalSeconds, this.bulletNum);
    Game.timer(() => this.removeBulletsOutsideField(), 1, -1);
  }

  get bulletDropIntervalSeconds(): number {
    return this.mapSettingComp?.MPUBGoodsBullets2GeneraTime || DEFAULT_BULLET_DROP_INTERVAL_SECONDS;
  }

  /** Moves the hand sideways within the limits of the level. */
  override handleDrag(distance: number): void {
    const { joytPos, mapSettingComp, scenceSize } = this;
    const left = mapSettingComp?.hand_left_x || scenceSize[0];
    const right = mapSettingComp?.hand_right_x || scenceSize[1];
    joytPos.x = GameUtil.clampf(joytPos.x + distance, left, right);
  }

  private dropBullet(): void {
    if (this.bulletNum <= 0) return;
    this.bulletNum--;
    Notifier.send(ListenID.M31_Update_Bullet_Num);
    const { handStyle = 0, isUseMPUBGoodsBullets2 = false } = this.mapSettingComp ?? {};
    const release = () => {
      const position = {
        x: this.joytPos.x + BULLET_DROP_AREA_WIDTH * (platform.random() - 0.5),
        y: this.joytPos.y,
      };
      if (isUseMPUBGoodsBullets2) void this.createGoodsBullets2(position);
      else void this.createGoodsBullets(position);
    };
    if (handStyle === AIMING_HAND_STYLE_INDEX)
      Game.timerOnce(release, Math.max(0, this.bulletDropIntervalSeconds - EARLY_BULLET_RELEASE_SECONDS));
    else release();
  }

  createRole(position: Point): Promise<MPUBRole> {
    return this.spawnHero(MPUBRole, position);
  }

  /**
   * Creates a bullet that falls to the hero. The collider with the ID `ignoredColliderId` has no effect on the bullet.
   */
  createGoodsBullets({ x, y }: Point, ignoredColliderId?: string): Promise<MPUBGoodsBullet> {
    return spawnNode(this, FALLING_BULLET_PREFAB_PATH, (node) =>
      this.initBullet(node, MPUBGoodsBullet, { x, y }, ignoredColliderId),
    );
  }

  /** Creates a bullet for the pipes. The level's gravity setting decides whether the bullet rises or falls. */
  createGoodsBullets2(
    { x, y }: Point,
    ignoredColliderId?: string,
    velocity?: Point,
  ): Promise<MPUBGoodsBullet2> {
    return spawnNode(this, PIPE_BULLET_PREFAB_PATH, (node) => {
      const body = node.getComponent(RigidBody)!;
      body.gravityScale = this.mapSettingComp?.MPUBGoodsBullets2GravityScale ?? body.gravityScale;
      node.angle = body.gravityScale < 0 ? 0 : 180;
      if (velocity) body.linearVelocity = velocity;
      return this.initBullet(node, MPUBGoodsBullet2, { x, y }, ignoredColliderId);
    });
  }

  private initBullet<T extends DroppedBullet>(
    node: Node,
    type: new () => T,
    position: Point,
    ignoredColliderId?: string,
  ): T {
    const bullet = node.getComponent(type)!;
    node.setPosition(position.x, position.y);
    node.parent = this._botEffectNode;
    node.active = true;
    bullet.ignore.length = 0;
    if (ignoredColliderId) bullet.ignore.push(ignoredColliderId);
    bullet.init();
    return bullet;
  }

  private get droppedBullets(): DroppedBullet[] {
    return this._botEffectNode.children
      .map((node) => node.getComponent(DroppedBullet))
      .filter((bullet) => bullet !== null);
  }

  private removeBulletsOutsideField(): void {
    for (const bullet of this.droppedBullets) {
      const { x, y } = bullet.node;
      if (Math.abs(x) > FIELD_SIZE.width / 2 || Math.abs(y) > FIELD_SIZE.height / 2)
        bullet.removeEntityToUpdate();
    }
  }

  /** Makes the cup dip, and displays how many bullets have come out of the pipes. */
  handleCupShake(): void {
    const cup = this.mapSettingComp?.hand_pack;
    if (!cup || this.isHandShake) return;
    this.isHandShake = true;
    const label = this.mapSettingComp!.bulletCountLabel;
    if (label) label.string = String(this.packBulletNum);
    tween(cup)
      .by(CUP_BOUNCE_SECONDS, { y: -CUP_BOUNCE_DISTANCE })
      .delay(CUP_BOUNCE_SECONDS)
      .by(CUP_BOUNCE_SECONDS, { y: CUP_BOUNCE_DISTANCE })
      .call(() => {
        this.isHandShake = false;
      })
      .start();
  }

  override destroy(): void {
    for (const bullet of this._botEffectNode ? this.droppedBullets : []) {
      bullet.unuse();
      this.removeEntity(bullet);
    }
    super.destroy();
    physicsSimulation.usesLowAccuracy = false;
    Manager.setPhysics(false);
  }
}
