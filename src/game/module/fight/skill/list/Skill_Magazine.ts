import { type AnyFields, component } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { BulletMagazine } from '#game/module/fight/ui/BulletMagazine';
import { BaseSkill } from '../BaseSkill';
import type { PositionedTrigger } from '../TriggerData';
import type { SkillTarget } from '../targets';

const MAGAZINE_PREFAB_PATH = 'ui/fight/BulletMagazine';
/** Seconds before the first bullet of a volley. The cooldown is never shorter than this. */
const RELOAD_SECONDS = 0.3;

/**
 * A skill with a magazine. It displays the number of remaining bullets and reloads when the magazine is empty. No table
 * uses this skill.
 */
@component('Skill_Magazine')
export class Skill_Magazine extends BaseSkill {
  private magazineUI: BulletMagazine | undefined;
  private _cutMagazineNum = 1;

  get cutMagazineNum(): number {
    return this._cutMagazineNum;
  }

  /**
   * Number of remaining bullets, but never less than 0. A volley may have more bullets than remain, because buffs can
   * be added between two volleys.
   */
  set cutMagazineNum(remainingBullets: number) {
    this._cutMagazineNum = Math.max(0, remainingBullets);
    this.magazineUI?.resetState(this._cutMagazineNum, this.totalMagazineNum);
  }

  override load(): void {
    super.load();
    this.loadBulletMagazine();
  }

  /** Shows the magazine, by default above the owner's head. */
  loadBulletMagazine(attributes: AnyFields = {}): void {
    const { game } = this;
    const owner = this.getOwner();
    const isWanted = () => Game.mgr === game && this.isInUse;
    void Manager.loader.loadPrefab(MAGAZINE_PREFAB_PATH, isWanted).then((node) => {
      if (!isWanted()) {
        node.destroy();
        return;
      }
      const parent = owner.topEffectBox ?? owner.node;
      node.setAttribute({ parent, position: owner.haedPosition.subSelf(owner.position), ...attributes });
      this.cutEffect.push(node);
      this.magazineUI = node.getComponent('BulletMagazine') as BulletMagazine;
      this.cutMagazineNum = this.totalMagazineNum;
    });
  }

  override onBuff(change?: unknown): void {
    super.onBuff(change);
    this.cutMagazineNum = Math.min(this.cutMagazineNum, this.totalMagazineNum);
    this.cutCDLimt = Math.max(this.cutCDLimt, RELOAD_SECONDS);
  }

  override checkTarget(): void {
    if (this.cutMagazineNum === 0) this.cutMagazineNum = this.totalMagazineNum;
    super.checkTarget();
  }

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    this.scheduleBullets(targets.length, () => this.fire({ pos: this.launchPoint }), RELOAD_SECONDS);
  }

  override fire({ pos, shootDir = this.joytPos }: PositionedTrigger): void {
    void this.shootBullet({ startPos: pos, shootDir });
    this.cutMagazineNum--;
  }
}
