import { component } from '#engine';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Game } from '#game/module/fight/Game';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { GameUtil } from '#game/util/GameUtil';
import { MCDragon } from './MCDragon';

/** Joints that the unseen leader counts as. */
const LEADER = 8;

/**
 * A dragon whose sections keep their places behind an unseen leader: a dead one leaves a gap. The head that one sees rides
 * on the first section, and the camera follows how near it is.
 */
@component('MCDragoMutilation')
export class MCDragoMutilation extends MCDragon {
  protected override longTrail = 5000;

  override init(): void {
    super.init();
    this.delayByGame(() => this.pullCamera(), 1, -1);
  }

  private pullCamera(): void {
    const { roleNode, role, game } = this;
    if (!roleNode || !role) return;
    const distance = roleNode.position.distance(role.position);
    game.gameCamera.setZoomRatio(GameUtil.clampf((3000 - distance) / 5000, 0.53, 0.7));
  }

  /** The head stands beside the leader, not below it. */
  override setAmClip(): void {
    this.isBodyRotate = true;
    void this.loadHead(this.node.parent!, { zIndex: 999, scale: this.settingScale }).then(() => {
      const place = this.findPos(this.curIndex);
      if (!this.roleNode || !place) return;
      this.roleNode.setPosition(place.x, place.y);
      for (const box of [this.botEffectBox, this.topEffectBox]) {
        box?.setAttribute({ parent: this.roleNode, x: 0, y: 0 });
      }
    });
  }

  override onUpdate(dt: number): void {
    this.ride(dt);
    super.onUpdate(dt);
  }

  private ride(dt: number): void {
    const { roleNode } = this;
    const [first] = this.bodyList;
    const place = first?.isActive && this.findPos(first.curIndex + first.size);
    if (!roleNode || !place) return;
    const share = Math.min((dt * this.maxSpeed) / 50, 1);
    roleNode.setPosition(
      roleNode.x + (place.x - roleNode.x) * share,
      roleNode.y + (place.y - roleNode.y) * share,
    );
    if (this.isAngleHade) {
      const ahead = 1.1 * GameUtil.GetAngle(roleNode.position, first.position) + 90;
      roleNode.angle = AngleSlerp.slerp(roleNode.angle, ahead, 4 * dt);
    } else roleNode.scaleX = first.itemList.lastVal!.scaleX;
  }

  /** Its leader may be ahead of its way: that comes first. */
  override onMoveChange(dt: number): void {
    if (this.loadIndex > 2 && !this.findPos(this.curIndex)) this.nextPath();
    else super.onMoveChange(dt);
  }

  /** The head looks where its section looks. */
  protected override face(): void {}

  /** By number, so that gaps stay; the first one that lives is never thrown off the field. */
  protected override placeSections(): void {
    const share = this.lineInterval * this.sectionInterval;
    let joints = LEADER;
    for (const section of this.bodyList) {
      let index = this.curIndex - joints * share * section.section;
      if (index < 0 && section === this.bodyList[0]) {
        this.curIndex = LEADER * share * section.section;
        index = 0;
      }
      section.placeAt(index);
      joints = section.size;
    }
  }

  protected override rageChance(section: number): number {
    return this.ragesOf(section)[0]?.[2] ?? 0;
  }

  /** It doesn't fall back: its head shrinks and bounces. */
  override onKillMonster(section: DragonBody): void {
    const index = this.curIndex;
    super.onKillMonster(section);
    this.curIndex = index;
    const { roleNode } = this;
    if (!roleNode) return;
    const { Scale } = this.monCfg;
    Game.tween(roleNode)
      .stopLast()
      .to(0.1, { scale: 0 })
      .to(0.3, { scaleX: Math.sign(roleNode.scaleX || 1) * Scale, scaleY: Scale }, { easing: 'bounceOut' })
      .start();
  }
}
