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
import { endFight } from '#game/module/fight/util/endFight';
import { showBulletImpact } from '#game/module/fight/util/showBulletImpact';
import type { WaveEntry } from '#game/module/fight/waves/WaveEntry';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { TideDefendModel } from '../TideDefendModel';
import type { TideDefendWorld } from './TideDefendWorld';

/** The dragon is no longer visible when its last segment is below this height. */
const DRAGON_REMOVAL_Y = -100;
/** Seconds for which the dragon is slower after it has lost a segment. */
const SLOWDOWN_SECONDS = 1;

/** A dragon that crawls past the turret and leaves the field. Only the boss has to be stopped. */
@component('MonstarTideDragon')
export class MonstarTideDragon extends Dragon {
  override retreatBuffer = 0;
  /** The wave that sent the dragon. */
  baglvCfg!: WaveEntry;

  override get game(): TideDefendWorld | null {
    return super.game as TideDefendWorld | null;
  }

  getDragonHeadCfg(): WaveEntry {
    return this.baglvCfg;
  }

  override setInfo(dragon: number, routes: Route[]): void {
    const { lvid } = this.game!.miniGameCfg;
    const extras = Manager.vo.switchVo.dragonDiff.filter(([level]) => level === lvid);
    const rows = TideDefendModel.instance.dragonList[this.baglvCfg.monId[0]];
    this.roundMonster = Object.values(rows).map((stored, index) => {
      const row = copyRow(stored);
      row.hp *= 1 + (extras.find(([, from, before]) => from <= index && index < before)?.[3] ?? 0);
      return row;
    });
    super.setInfo(dragon, routes);
  }

  /** Creates a segment. Its hit points are the sum of those in its own table row and those in the wave's table row. */
  override createBody(row: BagMonsterLvRow, section: number): Promise<DragonBody> {
    const hp = Math.max(1, Math.round(row.hp)) + this.baglvCfg.hp;
    return super.createBody({ ...row, hp }, section);
  }

  /**
   * The buff that slows the dragon after it has lost a segment. In this mode, the dragon can still do damage during
   * that time.
   */
  protected override get slowdownBuffAfterSegmentDeath(): BuffRow {
    return {
      ...super.slowdownBuffAfterSegmentDeath,
      time: SLOWDOWN_SECONDS,
      attr: [GameatrDefine.movespeed],
      value: [[-0.5]],
    };
  }

  /**
   * Also slows the dragon down immediately. The base class would delay this until the dragon's attributes change again.
   */
  protected override retreat(points: number): void {
    super.retreat(points);
    this.updateProperty();
  }

  /**
   * Returns the chance that the death of this segment enrages the dragon. Ignores the dragon IDs in `rageChanceTable`,
   * because they don't include the dragons of this mode.
   */
  protected override getRageChance(section: number): number {
    return this.findRageChanceRows(section)[0]?.[2] ?? 0;
  }

  /**
   * Whether the dragon is defeated. If the player destroys the first segments fast enough, the last segments don't
   * appear.
   */
  protected override get isDefeated(): boolean {
    return this.loadIndex > 2 && this.bodyList.length === 0 && this.loadingSegmentCount === 0;
  }

  /** Currently never called, because the head has no collider. Bullets hit the segments instead. */
  onCollisionEnter(other: FCollider): void {
    showBulletImpact(this.game!, other, SoundDefine.skill_zj, 'entity/fight/effect/Effect_Bomb');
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
    else if (this.isDefeated || this.lastPosY < DRAGON_REMOVAL_Y) this.toDead();
  }
}
