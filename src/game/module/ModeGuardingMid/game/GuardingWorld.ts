import type { Point } from '#engine';
import { MODES } from '#game/config/modes';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { spawnNode } from '#game/module/fight/world/spawning';
import { HERO, LaneWorld } from '#game/module/smallModes/LaneWorld';
import { GuardingMidModel } from '../GuardingMidModel';
import { MGuardingRole } from './MGuardingRole';
import { MGuardingRolePet } from './MGuardingRolePet';
import { ModeGuardingMonseter } from './ModeGuardingMonseter';
import { SpawningMgr } from './SpawningMgr';

/** A hero and his pet at the lower edge against all that comes down the field. */
export class GuardingWorld extends LaneWorld {
  rolePet: MGuardingRolePet | null = null;
  protected override readonly usualMap = 'entity/fight/ModeGuardingMid/map';

  override get mode(): GuardingMidModel {
    return GuardingMidModel.instance;
  }

  protected override async setUp(): Promise<void> {
    this.mode.miniGameCfg = this.miniGameCfg;
    await Promise.all([
      this.createRole(HERO),
      this.createRolePet(HERO, this.miniGameCfg.otherValue?.[0]?.[0]),
    ]);
    this.addSpawner(SpawningMgr);
  }

  createRole(place: Point, roleId?: number): Promise<MGuardingRole> {
    return this.bringHero(MGuardingRole, place, roleId);
  }

  protected override isThreat(monster: Monster): boolean {
    return monster instanceof ModeGuardingMonseter && !monster.bBarrel;
  }

  /** It stays in the middle, whoever moves. */
  createRolePet({ x, y }: Point, roleId?: number): Promise<MGuardingRolePet> {
    const [path] = MODES[Game.Mode.GUARDINGMID]!.cast!;
    const begin = (pet: MGuardingRolePet | null): MGuardingRolePet => {
      pet!.node.parent = this._topEffectNode;
      pet!.node.setPosition(x, y);
      // Where the hero begins, too: nobody is to cover his face.
      pet!.node.zIndex = -1;
      pet!.init();
      pet!.setRole(roleId);
      CompManager.Instance.registerComp(pet!);
      this.rolePet = pet;
      return pet!;
    };
    return spawnNode(
      this,
      path,
      (node) => begin(node.getComponent(MGuardingRolePet)),
      () => this.leadBack(),
    );
  }
}
