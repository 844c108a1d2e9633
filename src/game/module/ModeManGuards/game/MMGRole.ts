import { component, field, Node, type Size } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { wearSkeleton } from '#game/module/fight/entity/wearSkeleton';
import { ModeCfg } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { aim, type Gunman, type RotateData } from './Gunman';
import { KnifeController } from './KnifeController';

const TAG = 999;
/** Seconds from the hit to the fall. */
const FALL_DELAY = 0.5;

/** The player's gunman: any hit is his last. */
@component('MMGRole')
export class MMGRole extends OrganismBase implements Gunman {
  @field(Node) line!: Node;
  override colliderScaleSet = { w: 0.6, h: 0.85 };
  override removeTime = 1;
  roleId = 30500;
  readonly nodeTag = TAG;
  knifeController = new KnifeController(this);
  private rotateData: RotateData = { startAngle: 0, rotateDirection: 1 };
  private _myData: Readonly<RoleUnlockRow> | null = null;

  get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  /** Brings his look. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
    if (row?.uiSpine) void this.putOn(String(row.uiSpine));
  }

  get bulletID(): number | undefined {
    return ModeCfg.Skill.get(this.myData?.startSkill ?? 0)?.bulletId;
  }

  private async putOn(spine: string): Promise<void> {
    if (!(await wearSkeleton(this.mySkeleton!, spine))) return;
    this.setAnimation('idle', true);
    this.onNewSize(this.roleNode!.size);
  }

  override init(): void {
    super.init();
    this.entityType = EntityType.Role;
    this.campType = CampType.One;
    this.knifeController = new KnifeController(this);
    this.hideLine();
  }

  setRole(): void {
    this.property = new Property.Vo(this);
    this.property.set(ModeCfg.Role.find({ roleId: this.roleId }));
    this.updateProperty();
    this.changeRole(this.roleId);
    const { startSkill } = this.myData ?? {};
    if (startSkill) this.addSkill(startSkill, false);
    this.initHp();
  }

  changeRole(roleId: number): void {
    this.myData = Cfg.RoleUnlock.get(roleId) ?? null;
  }

  override onNewSize(size: Size): void {
    this.fitTo(size);
  }

  // ── Aim

  setRotateData(data: RotateData): void {
    this.rotateData = data;
  }

  setLine(angle: number): void {
    aim(this, this.rotateData, angle);
  }

  hideLine(): void {
    this.line.active = false;
  }

  // ── Hits

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || this.isInvincible || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.game?.showDamageDisplay(hurt, this.haedPosition);
    this.delayByGame(() => this.toDead(), FALL_DELAY);
    return hurt;
  }

  toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.setAnimation('die');
    quorinSdk.vibrate(0);
  }
}
