import { component } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { copyRow } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import { Dragon } from '#game/module/fight/entity/Dragon';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { Route } from '#game/module/fight/entity/dragon/routes';
import type { WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import { endFight } from '#game/module/fight/util/endFight';
import { showImpact } from '#game/module/fight/util/showImpact';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { TideDefendModel } from '../TideDefendModel';
import type { TideWorld } from './TideWorld';

/** Below it nobody sees the end of the dragon. */
const GONE = -100;
/** After a section's death. */
const SLOW_SECONDS = 1;

/** Crawls past the turret and leaves; only the boss has to be stopped. */
@component('MonstarTideDragon')
export class MonstarTideDragon extends Dragon {
  override retreatBuffer = 0;
  /** The row that sent it. */
  baglvCfg!: WaveEntry;

  override get game(): TideWorld | null {
    return super.game as TideWorld | null;
  }

  getDragonHeadCfg(): WaveEntry {
    return this.baglvCfg;
  }

  override setInfo(dragon: number, routes: Route[]): void {
    const { lvid } = this.game!.miniGameCfg;
    const extras = Manager.vo.switchVo.dragonDiff.filter(([level]) => level === lvid);
    const rows = TideDefendModel.instance.dragonList[this.baglvCfg.monId[0]];
    this.roundMonster = Object.values(rows).map((stored, place) => {
      const row = copyRow(stored);
      row.hp *= 1 + (extras.find(([, from, before]) => from <= place && place < before)?.[3] ?? 0);
      return row;
    });
    super.setInfo(dragon, routes);
  }

  /** What sent the dragon says how tough it is. */
  override createBody(row: BagMonsterLvRow, section: number): Promise<DragonBody> {
    const hp = Math.max(1, Math.round(row.hp)) + this.baglvCfg.hp;
    return super.createBody({ ...row, hp }, section);
  }

  /** It goes on hurting. */
  protected override get weakness(): BuffRow {
    return { ...super.weakness, time: SLOW_SECONDS, attr: [GameatrDefine.movespeed], value: [[-0.5]] };
  }

  /** A section's death slows it at once. */
  protected override fallBack(points: number): void {
    super.fallBack(points);
    this.updateProperty();
  }

  /** The rows of rage name no dragon of this mode: the first that holds the section counts. */
  protected override rageChance(section: number): number {
    return this.ragesOf(section)[0]?.[2] ?? 0;
  }

  /** Whoever shoots its first sections in time is rid of the others, too. */
  protected override get isBeaten(): boolean {
    return this.loadIndex > 2 && this.bodyList.length === 0 && this.arriving === 0;
  }

  /** Shots meet its sections: its head has no collider at present. */
  onCollisionEnter(other: FCollider): void {
    showImpact(this.game!, other, SoundDefine.skill_zj, 'entity/fight/effect/Effect_Bomb');
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.disMonster();
  }

  disMonster(): void {
    const turret = this.game?.mainRole;
    if (!turret || !this.isActive) return;
    if (TideDefendModel.instance.bDragonBoss(this.baglvCfg) && this.node.y < turret.haedPosition.y)
      endFight(false);
    else if (this.isBeaten || this.lastPosY < GONE) this.toDead();
  }
}
