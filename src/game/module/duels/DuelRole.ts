import { component, field, Node, type Size } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { ListenID } from '#game/ListenID';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { DuelWorld } from './DuelWorld';
import { raiseGun } from './raiseGun';

/** Base class of the player's heroes in duels. They stand still, and only shoot when the player tells them to. */
@component('DuelRole')
export abstract class DuelRole extends OrganismBase {
  /** Shows where the hero's bullet will fly. */
  @field(Node) line!: Node;
  override removeTime = 1;
  abstract roleId: number;
  private heroConfig: Readonly<RoleUnlockRow> | null = null;

  override get game(): DuelWorld | null {
    return super.game as DuelWorld | null;
  }

  get myData(): Readonly<RoleUnlockRow> | null {
    return this.heroConfig;
  }

  /** Sets the hero's table row, and loads the skeleton that it defines. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this.heroConfig = row;
    if (row?.uiSpine) void this.loadSkeleton(String(row.uiSpine));
  }

  get bulletID(): number | undefined {
    return ModeCfg.Skill.get(this.myData?.startSkill ?? 0)?.bulletId;
  }

  private async loadSkeleton(spine: string): Promise<void> {
    if (!(await loadSkeletonData(this.mySkeleton!, spine))) return;
    this.setAnimation('idle', true);
    raiseGun(this);
    this.onNewSize(this.roleNode!.size);
  }

  override init(): void {
    super.init();
    this.entityType = EntityType.Role;
    this.campType = CampType.One;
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
    this.fitColliderToArt(size);
  }

  hideLine(): void {
    this.line.active = false;
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!super.behit(hurt)) return undefined;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.mySkeleton?.playQueue(['hit', 'idle']);
    this.game?.showDamageDisplay(hurt, this.haedPosition);
    this.onDamageTaken();
    return hurt;
  }

  /** Called after a hit has dealt its damage. */
  protected onDamageTaken(): void {
    if (this.curHp <= 0) this.toDead();
  }

  toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.setAnimation('die');
    quorinSdk.vibrate(0);
  }
}
