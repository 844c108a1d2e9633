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

/** Height below which the end of the dragon isn't visible any more. */
const MIN_VISIBLE_Y = -100;
/** Seconds for which the death of a section slows the dragon. */
const SLOW_SECONDS = 1;

/** A dragon that crawls past the turret and leaves. Only the boss has to be stopped. */
@component('MonstarTideDragon')
export class MonstarTideDragon extends Dragon {
  override retreatBuffer = 0;
  /** The row of the wave that sent the dragon. */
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
    this.roundMonster = Object.values(rows).map((stored, index) => {
      const row = copyRow(stored);
      row.hp *= 1 + (extras.find(([, from, before]) => from <= index && index < before)?.[3] ?? 0);
      return row;
    });
    super.setInfo(dragon, routes);
  }

  /** Adds the hit points of the wave's row to those of the section. */
  override createBody(row: BagMonsterLvRow, section: number): Promise<DragonBody> {
    const hp = Math.max(1, Math.round(row.hp)) + this.baglvCfg.hp;
    return super.createBody({ ...row, hp }, section);
  }

  /** Buff after the loss of a section. It only slows the dragon. Unlike a chapter's dragon, it can still do damage. */
  protected override get weaknessBuff(): BuffRow {
    return { ...super.weaknessBuff, time: SLOW_SECONDS, attr: [GameatrDefine.movespeed], value: [[-0.5]] };
  }

  /** Updates the speed at once, because otherwise the dragon would only slow down later. */
  protected override retreat(points: number): void {
    super.retreat(points);
    this.updateProperty();
  }

  /** Uses the first row that contains the section, because the rows don't name the dragons of this mode. */
  protected override getRageChance(section: number): number {
    return this.findRageRows(section)[0]?.[2] ?? 0;
  }

  /** Whether the dragon is defeated. If the player shoots the first sections fast enough, the rest doesn't appear. */
  protected override get isDefeated(): boolean {
    return this.loadIndex > 2 && this.bodyList.length === 0 && this.loadingSectionCount === 0;
  }

  /** Isn't called at present, because the head has no collider. Shots hit the sections instead. */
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
    else if (this.isDefeated || this.lastPosY < MIN_VISIBLE_Y) this.toDead();
  }
}
