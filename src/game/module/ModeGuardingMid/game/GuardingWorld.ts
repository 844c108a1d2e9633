import type { Node, Point } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { CompManager } from '#game/module/fight/util/CompManager';
import { spawnNode } from '#game/module/fight/world/spawning';
import { HERO_START_POSITION, LaneWorld } from '#game/module/miniGames/LaneWorld';
import { GuardingMidModel } from '../GuardingMidModel';
import { MGuardingRole } from './MGuardingRole';
import { MGuardingRolePet } from './MGuardingRolePet';
import { ModeGuardingMonseter } from './ModeGuardingMonseter';
import { SpawningMgr } from './SpawningMgr';

const PET_PREFAB_PATH = 'entity/fight/ModeGuardingMid/rolePet';

/** The world of Hold the Middle, in which the hero and his pet shoot at everything that comes down the field. */
export class GuardingWorld extends LaneWorld {
  rolePet: MGuardingRolePet | null = null;
  protected override readonly defaultMapPath = 'entity/fight/ModeGuardingMid/map';

  override get mode(): GuardingMidModel {
    return GuardingMidModel.instance;
  }

  protected override async setUp(): Promise<void> {
    this.mode.miniGameCfg = this.miniGameCfg;
    await Promise.all([
      this.createRole(HERO_START_POSITION),
      this.createRolePet(HERO_START_POSITION, this.miniGameCfg.otherValue?.[0]?.[0]),
    ]);
    this.addSpawner(SpawningMgr);
  }

  createRole(position: Point, roleId?: number): Promise<MGuardingRole> {
    return this.spawnHero(MGuardingRole, position, roleId);
  }

  protected override isThreat(entity: OrganismBase): boolean {
    return entity instanceof ModeGuardingMonseter && !entity.bBarrel;
  }

  /** Creates the pet, which stays in the middle of the field when the hero moves. */
  createRolePet({ x, y }: Point, roleId?: number): Promise<MGuardingRolePet> {
    const setUp = (node: Node): MGuardingRolePet => {
      const pet = node.getComponent(MGuardingRolePet)!;
      node.parent = this._topEffectNode;
      node.setPosition(x, y);
      // The hero starts at the same position, and the pet must not cover his face.
      node.zIndex = -1;
      pet.init();
      pet.setRole(roleId);
      CompManager.Instance.registerComp(pet);
      this.rolePet = pet;
      return pet;
    };
    return spawnNode(this, PET_PREFAB_PATH, setUp, () => this.returnToLobbyWithError());
  }
}
