import { Component, component, field, Node, Skeleton, tween } from '#engine';

/** Seconds until the pop-up stands. */
const ENTRANCE = 0.25;

/** While its node is shown, somebody has won: he leaps up in a rain of stars. */
@component('Cheer')
export class Cheer extends Component {
  @field(Node) winner!: Node;
  @field(Skeleton) confetti!: Skeleton;

  override onEnable(): void {
    this.scheduleOnce(this.leap, ENTRANCE);
  }

  override onDisable(): void {
    this.unschedule(this.leap);
    this.confetti.node.active = false;
  }

  private readonly leap = (): void => {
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
