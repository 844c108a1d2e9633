import { component } from '#engine';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { Game } from '#game/module/fight/Game';
import { AngleSlerp } from '#game/util/collider-system/AngleSlerp';
import { GameUtil } from '#game/util/GameUtil';
import { MCDragon } from './MCDragon';

/** Length of the dragon's invisible leader, measured in joints. A segment has several joints. */
const HIDDEN_LEADING_JOINT_COUNT = 8;

/**
 * A dragon whose segments keep their positions behind an invisible leader, so that a killed segment leaves a gap. The
 * visible head moves with the first segment. The camera zooms in as the head approaches the hero.
 */
@component('MCDragoMutilation')
export class MCDragoMutilation extends MCDragon {
  protected override maxFootprintLength = 5000;

  override init(): void {
    super.init();
    this.delayByGame(() => this.updateCameraZoom(), 1, -1);
  }

  private updateCameraZoom(): void {
    const { roleNode, role, game } = this;
    if (!roleNode || !role) return;
    const distance = roleNode.position.distance(role.position);
    game.gameCamera.setZoomRatio(GameUtil.clampf((3000 - distance) / 5000, 0.53, 0.7));
  }

  /** Adds the head beside the dragon's own node, because that node is the invisible leader. */
  override setAmClip(): void {
    this.isBodyRotate = true;
    void this.loadHeadSkeleton(this.node.parent!, { zIndex: 999, scale: this.settingScale }).then(() => {
      const position = this.findPos(this.curIndex);
      if (!this.roleNode || !position) return;
      this.roleNode.setPosition(position.x, position.y);
      for (const box of [this.botEffectBox, this.topEffectBox]) {
        box?.setAttribute({ parent: this.roleNode, x: 0, y: 0 });
      }
    });
  }

  override onUpdate(dt: number): void {
    this.moveHead(dt);
    super.onUpdate(dt);
  }

  private moveHead(dt: number): void {
    const { roleNode } = this;
    const [first] = this.bodyList;
    const position = first?.isActive && this.findPos(first.curIndex + first.size);
    if (!roleNode || !position) return;
    const stepRatio = Math.min((dt * this.maxSpeed) / 50, 1);
    roleNode.setPosition(
      roleNode.x + (position.x - roleNode.x) * stepRatio,
      roleNode.y + (position.y - roleNode.y) * stepRatio,
    );
    if (this.isAngleHade) {
      const angle = 1.1 * GameUtil.GetAngle(roleNode.position, first.position) + 90;
      roleNode.angle = AngleSlerp.slerp(roleNode.angle, angle, 4 * dt);
    } else roleNode.scaleX = first.itemList.lastVal!.scaleX;
  }

  /** Extends the path if the invisible leader has moved past its end. */
  override onMoveChange(dt: number): void {
    if (this.loadIndex > 2 && !this.findPos(this.curIndex)) this.nextPath();
    else super.onMoveChange(dt);
  }

  /** Does nothing, because the head turns with the first segment. */
  protected override turnHead(): void {}

  /**
   * Places each segment by its number instead of directly behind the previous one, so that killed segments leave gaps.
   * The first living segment never moves back past the start of the path.
   */
  protected override placeSegments(): void {
    const pointsPerJoint = this.lineInterval * this.sectionInterval;
    let joints = HIDDEN_LEADING_JOINT_COUNT;
    for (const section of this.bodyList) {
      let index = this.curIndex - joints * pointsPerJoint * section.section;
      if (index < 0 && section === this.bodyList[0]) {
        this.curIndex = HIDDEN_LEADING_JOINT_COUNT * pointsPerJoint * section.section;
        index = 0;
      }
      section.moveToTrailPoint(index);
      joints = section.size;
    }
  }

  protected override getRageChance(section: number): number {
    return this.findRageChanceRows(section)[0]?.[2] ?? 0;
  }

  /** Makes the head shrink and bounce. Unlike other dragons, this dragon isn't knocked back. */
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
