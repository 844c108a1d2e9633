import { host, type Node, type Point, tween, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { spawnNode } from '#game/module/fight/world/spawning';
import { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { RigidBody, simulation } from '#physics';
import { AmmoPiece } from '../ammo/AmmoPiece';
import { MPUBGoodsBullet } from '../ammo/MPUBGoodsBullet';
import { MPUBGoodsBullet2 } from '../ammo/MPUBGoodsBullet2';
import { MPUBMapSetting } from '../level/MPUBMapSetting';
import { ModePickUpBulletsModel } from '../ModePickUpBulletsModel';
import { MPUBRole } from './MPUBRole';
import { SpawningMgr } from './SpawningMgr';

const PREFABS = 'entity/fight/ModePickUpBullets/';
const PIECE = `${PREFABS}MPUBGoodsBullet`;
const PIPED_PIECE = `${PREFABS}MPUBGoodsBullet2`;

const SUPPLY = 100;
const DROP_SECONDS = 0.8;
/** A hand of this style takes aim for most of the time between two drops. */
const AIMING_STYLE = 2;
const AIMING_REST = 0.1;
/** No hand is quite still: else balls would stand on one another like a tower. */
const TREMBLE = 2;
/** A piece beyond it is lost. */
const FIELD = { width: 1000, height: 2400 };
const CUP_DIP = 10;
const CUP_SECONDS = 0.1;

/** A hand drops pieces into a machine; the hero fires each that reaches him. */
export class PickUpWorld extends LevelWorld {
  /** Pieces that the hand still has. */
  bulletNum = SUPPLY;
  /** Pieces that have come out of the pipes. */
  packBulletNum = 0;
  /** Milliseconds on the clock when the fight began. */
  gameStartPlayTime = 0;
  /** Monsters that the level announces. */
  allMonsterCount = 0;
  /** Where the monsters walk. */
  monsterGenerateNode: Node | null = null;
  mapSettingComp: MPUBMapSetting | null = null;
  /** Where the hand is. */
  readonly joytPos = new Vec2(0, 600);
  isHandShake = false;
  declare bronMonsterMgr: SpawningMgr | null;
  protected override readonly hasBodies = true;
  /** Zombies walk close together here: larger ones hide them. */
  protected override readonly hitNumberSize = 1.5;

  override get mode(): ModePickUpBulletsModel {
    return ModePickUpBulletsModel.instance;
  }

  override get mainRole(): MPUBRole | null {
    return super.mainRole as MPUBRole | null;
  }

  override set mainRole(role: MPUBRole | null) {
    super.mainRole = role;
  }

  protected override async setUp(map: Node): Promise<void> {
    Manager.setPhysics(true);
    simulation.isRough = true;
    // They heap up.
    Manager.setGroupMatrixByStr('Goods', 'Goods', true);
    this.bulletNum = this.miniGameCfg.bullet || SUPPLY;
    this.monsterGenerateNode = map.getChildByName('monster_box');
    const setting = map.getComponent(MPUBMapSetting);
    this.mapSettingComp = setting;
    for (const node of setting?.bulletsTopNodes ?? []) node.parent = this._topEffectNode;
    if (setting?.hand_box) this.joytPos.set(setting.hand_box.position);

    await this.createRole(map.getChildByName('role_box')?.position ?? new Vec2(-300, -520));
    this.addSpawner(SpawningMgr);
    Notifier.send(ListenID.M31_Update_Hand_Style);
    Game.timer(() => this.drop(), this.dropSeconds, this.bulletNum);
    Game.timer(() => this.removeLost(), 1, -1);
  }

  // ── The hand

  get dropSeconds(): number {
    return this.mapSettingComp?.MPUBGoodsBullets2GeneraTime || DROP_SECONDS;
  }

  /** Moves the hand. */
  override drag(by: number): void {
    const { joytPos, mapSettingComp, scenceSize } = this;
    const left = mapSettingComp?.hand_left_x || scenceSize[0];
    const right = mapSettingComp?.hand_right_x || scenceSize[1];
    joytPos.x = GameUtil.clampf(joytPos.x + by, left, right);
  }

  private drop(): void {
    if (this.bulletNum <= 0) return;
    this.bulletNum--;
    Notifier.send(ListenID.M31_Update_Bullet_Num);
    const { handStyle = 0, isUseMPUBGoodsBullets2 = false } = this.mapSettingComp ?? {};
    const release = () => {
      const place = { x: this.joytPos.x + TREMBLE * (host.random() - 0.5), y: this.joytPos.y };
      if (isUseMPUBGoodsBullets2) void this.createGoodsBullets2(place);
      else void this.createGoodsBullets(place);
    };
    if (handStyle === AIMING_STYLE) Game.timerOnce(release, Math.max(0, this.dropSeconds - AIMING_REST));
    else release();
  }

  // ── Who is in it

  async createRole(place: Point): Promise<MPUBRole> {
    const role = await this.bringHero(MPUBRole, place);
    // Monsters may stand before him.
    role.node.parent = this._entityNode;
    return role;
  }

  /** A piece that falls. `ignored`: a collider that it doesn't react to. */
  createGoodsBullets({ x, y }: Point, ignored?: string): Promise<MPUBGoodsBullet> {
    return spawnNode(this, PIECE, (node) => this.release(node, MPUBGoodsBullet, { x, y }, ignored));
  }

  /** A piece for the pipes, which rises or falls as the level says. */
  createGoodsBullets2({ x, y }: Point, ignored?: string, velocity?: Point): Promise<MPUBGoodsBullet2> {
    return spawnNode(this, PIPED_PIECE, (node) => {
      const body = node.getComponent(RigidBody)!;
      body.gravityScale = this.mapSettingComp?.MPUBGoodsBullets2GravityScale ?? body.gravityScale;
      node.angle = body.gravityScale < 0 ? 0 : 180;
      if (velocity) body.linearVelocity = velocity;
      return this.release(node, MPUBGoodsBullet2, { x, y }, ignored);
    });
  }

  private release<T extends AmmoPiece>(node: Node, type: new () => T, place: Point, ignored?: string): T {
    const piece = node.getComponent(type)!;
    node.setPosition(place.x, place.y);
    node.parent = this._botEffectNode;
    node.active = true;
    piece.ignore.length = 0;
    if (ignored) piece.ignore.push(ignored);
    piece.init();
    return piece;
  }

  private get pieces(): AmmoPiece[] {
    return this._botEffectNode.children
      .map((node) => node.getComponent(AmmoPiece))
      .filter((piece) => piece !== null);
  }

  private removeLost(): void {
    for (const piece of this.pieces) {
      const { x, y } = piece.node;
      if (Math.abs(x) > FIELD.width / 2 || Math.abs(y) > FIELD.height / 2) piece.removeEntityToUpdate();
    }
  }

  // ── The cup

  /** It dips, and shows how many have come by then. */
  handleCupShake(): void {
    const cup = this.mapSettingComp?.hand_pack;
    if (!cup || this.isHandShake) return;
    this.isHandShake = true;
    const label = this.mapSettingComp!.cupLabel;
    if (label) label.string = String(this.packBulletNum);
    tween(cup)
      .by(CUP_SECONDS, { y: -CUP_DIP })
      .delay(CUP_SECONDS)
      .by(CUP_SECONDS, { y: CUP_DIP })
      .call(() => {
        this.isHandShake = false;
      })
      .start();
  }

  override destroy(): void {
    for (const piece of this._botEffectNode ? this.pieces : []) {
      piece.unuse();
      this.removeEntity(piece);
    }
    super.destroy();
    simulation.isRough = false;
    Manager.setPhysics(false);
  }
}
