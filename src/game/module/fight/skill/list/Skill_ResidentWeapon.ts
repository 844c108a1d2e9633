/*
 * Keeps a set of permanent bullets in `cutBullet` whose number follows `barrageNum`. Loading the
 * skill and every buff change start `refresh`, which trims, updates and tops up this set. A cast
 * makes the weapons attack, and the cooldown returns them to idle. While a cast is running, the
 * camera may be moved to show long weapons, and the start of the cooldown resets its look
 * position.
 */
import { component, Vec2 } from '#engine';
import type { Bullet_Permanent } from '#game/module/fight/Bullet/Bullet_Permanent';
import { GameUtil } from '#game/util/GameUtil';
import { BaseSkill } from '../BaseSkill';
import type { SkillTarget } from '../targets';
import { fadeIn, NODE_FIELDS_BEFORE_FADE_IN } from './fadeIn';

const UP_DIRECTION = { x: 0, y: 100 };
/** The camera follows a weapon that is longer than this fraction of the screen's height. */
const LONG_WEAPON_TO_SCREEN_HEIGHT_RATIO = 0.8;

/** Weapons that stay with their owner for the whole fight and attack with every volley. No table uses this skill. */
@component('Skill_ResidentWeapon')
export class Skill_ResidentWeapon extends BaseSkill {
  declare readonly cutBullet: Bullet_Permanent[];
  private isLoading = false;

  override load(): void {
    super.load();
    void this.refresh();
  }

  override onBuff(change?: unknown): void {
    super.onBuff(change);
    void this.refresh();
  }

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    for (const weapon of this.cutBullet) weapon.attack();
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.getOwner().isActive && this.isExcuteIng) this.keepLongWeaponsInView();
  }

  override setCoolingTime(): void {
    super.setCoolingTime();
    const { gameCamera } = this.game;
    gameCamera.isAmState = false;
    gameCamera.lookPos.set(Vec2.ZERO);
    for (const weapon of this.cutBullet) weapon.idle();
  }

  /** Adapts the number, damage and size of the weapons to the skill's current values. */
  private async refresh(): Promise<void> {
    // Only one fill loop runs at a time. The loop rereads `barrageNum` before each weapon, so an
    // increase that arrives while it waits is still met.
    if (this.isLoading) return;
    this.removeRecycledBullets();
    const { barrageNum, scale } = this.cutVo;
    // `splice` returns the surplus as a separate array: with 5 weapons and a `barrageNum` of 3,
    // the last two are removed.
    for (const weapon of this.cutBullet.splice(barrageNum)) weapon.removeEntityToUpdate();
    for (const weapon of this.cutBullet) {
      weapon.vo.hurt.clone(this.hurt);
      weapon.vo.scale = scale;
      weapon.updateProperty();
    }
    this.isLoading = true;
    while (this.isInUse && this.cutBullet.length < this.cutVo.barrageNum) {
      const weapon = (await this.shootBullet(
        { shootDir: UP_DIRECTION },
        NODE_FIELDS_BEFORE_FADE_IN,
      )) as Bullet_Permanent;
      weapon.vo.isForever = true;
      // The skill can go out of use while the bullet loads. Such a weapon is removed instead of
      // joining the list.
      if (this.isInUse) this.cutBullet.push(weapon);
      else weapon.removeEntityToUpdate();
      weapon.idle();
      fadeIn(weapon);
    }
    this.isLoading = false;
  }

  private keepLongWeaponsInView(): void {
    // The 0 covers an empty list, for which `Math.max` would return -Infinity.
    const longest = Math.max(0, ...this.cutBullet.map(({ node }) => node.height)) * this.cutVo.scale;
    if (longest <= LONG_WEAPON_TO_SCREEN_HEIGHT_RATIO * GameUtil.getRealDesignSize().height) return;
    const { gameCamera } = this.game;
    gameCamera.setTargetNode(null);
    gameCamera.lookPos.setVal(0, this.getOwner().position.y + longest);
  }
}
