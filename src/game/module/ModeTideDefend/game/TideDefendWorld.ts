import type { Point } from '#engine';
import type { WeightedIds } from '#game/config/columnTypes';
import { Manager } from '#game/manager/Manager';
import type { BuffCard, CardChoiceRequest } from '#game/module/fight/buff/cards';
import { MonsterTideDefend } from '#game/module/fight/entity/MonsterTideDefend';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { LaneWorld } from '#game/module/miniGames/LaneWorld';
import { RecordVo } from '#game/vo/RecordVo';
import { TideDefendModel } from '../TideDefendModel';
import { MonstarTideDragon } from './MonstarTideDragon';
import { MTideDefendRmod } from './MTideDefendRmod';
import { RecordData } from './RecordData';
import { SpawningMgr } from './SpawningMgr';

const TURRET_POSITION = { x: 0, y: 90 };

/** The world of Horde Defense, in which a turret at the bottom of the field shoots at everything that comes down. */
export class TideDefendWorld extends LaneWorld {
  declare chainsList: MonstarTideDragon[];
  override readonly recordVo = new RecordVo.Mgr('MTideDefendRebound', () => new RecordData());

  get rVo(): RecordData {
    return this.recordVo.vo;
  }

  override get mode(): TideDefendModel {
    return TideDefendModel.instance;
  }

  override pickRandomCards(pool: number, request: CardChoiceRequest, from?: WeightedIds): BuffCard[] {
    return this.mode.fightBuffWidth(pool, request, from);
  }

  protected override async setUp(): Promise<void> {
    const { mode, miniGameCfg } = this;
    mode.miniGameCfg = miniGameCfg;
    if (mode.bShowMatrix(miniGameCfg)) Manager.setGroupMatrixByStr('Monsetr', 'Role', true);
    await this.createRole(TURRET_POSITION);
    this.addSpawner(SpawningMgr);
  }

  createRole(position: Point, roleId?: number): Promise<MTideDefendRmod> {
    return this.spawnHero(MTideDefendRmod, position, roleId);
  }

  /** Does nothing, because chapter bosses don't appear in this mode. */
  checkBossSkill(): void {}

  protected override isThreat(entity: OrganismBase): boolean {
    if (entity instanceof MonstarTideDragon) return this.mode.bDragonBoss(entity.baglvCfg);
    return entity instanceof MonsterTideDefend && !entity.bBarrel;
  }

  override destroy(): void {
    super.destroy();
    this.recordVo.destroy();
  }
}
