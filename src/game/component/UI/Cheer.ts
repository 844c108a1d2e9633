/*
 * Enabling the node only schedules the celebration, so the jump and the confetti start a quarter
 * of a second later. Disabling it cancels a celebration that is still waiting and hides the
 * confetti, which the next run activates again before playing its animation once.
 */
import { Component, component, field, Node, Skeleton, tween } from '#engine';

const POPUP_OPENING_SECONDS = 0.25;

/** Celebrates a victory each time its node is enabled: the winner jumps while confetti falls. */
@component('Cheer')
export class Cheer extends Component {
  @field(Node) winner!: Node;
  @field(Skeleton) confetti!: Skeleton;

  override onEnable(): void {
    this.scheduleOnce(this.celebrate, POPUP_OPENING_SECONDS);
  }

  override onDisable(): void {
    this.unschedule(this.celebrate);
    this.confetti.node.active = false;
  }

  private readonly celebrate = (): void => {
    this.confetti.node.active = true;
    this.confetti.setAnimation(0, 'animation', false);
    tween(this.winner)
      .stopLast()
      .to(0.12, { scaleX: 1.12, scaleY: 0.86 }, { easing: 'sineOut' })
      .to(0.16, { scaleX: 0.94, scaleY: 1.16 }, { easing: 'sineOut' })
      .to(0.18, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' })
      .start();
  };
}
