import { component } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { Cfg } from '#game/config/Cfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { State } from '#game/fsm/State';
import { ModeCfg } from '#game/module/fight/Game';
import { Property } from '#game/module/fight/util/Property';
import { EntityType } from './EntityType';
import { loadSkeletonData } from './loadSkeletonData';
import { OrganismBase } from './OrganismBase';

/** A turret that belongs to another entity. No prefab uses it. */
@component('Gun')
export class Gun extends OrganismBase {
  private gunConfig: Readonly<RoleUnlockRow> | null = null;

  override get cutStateTag(): State.Type {
    return State.Type.IDLE;
  }

  override init(): void {
    super.init();
    this.property = new Property.Vo(this);
    this.entityType = EntityType.Pet;
  }

  get roleData(): Readonly<RoleUnlockRow> | null {
    return this.gunConfig;
  }

  /** Setting the row also loads its skeleton. */
  set roleData(row: Readonly<RoleUnlockRow> | null) {
    this.gunConfig = row;
    const skeleton = this.node.getComponentInChildren(GameSkeleton);
    if (row?.spine && skeleton) void this.loadSkeleton(skeleton, row.spine);
  }

  private async loadSkeleton(skeleton: GameSkeleton, spine: string): Promise<void> {
    if (!(await loadSkeletonData(skeleton, spine))) return;
    skeleton.setAnimation(0, 'idle', true);
    this.skillMgr?.launchPoint.setVal(0, skeleton.node.height / 2);
  }

  /** Setting the level also applies the attributes of that level. */
  set level(lv: number) {
    this._level = lv;
    this.property!.set(ModeCfg.Role.find({ roleId: this.gunConfig?.id, lv }));
  }

  get level(): number {
    return this._level;
  }

  setGun(roleId: number, owner: OrganismBase): void {
    this.roleData = Cfg.RoleUnlock.get(roleId) ?? null;
    this.level = 1;
    this.updateProperty();
    this.parent = owner;
    this.campType = owner.campType;
    this.addStartingSkillAndBuff(this.roleData);
    this.initHp();
  }
}
