import { Component, component, field, type Node, Tween, tween } from '#engine';
import { GameSeting } from '#game/GameSeting';

export enum AutoAmType {
  NOT = 0,
  FadeIn = 1,
  ScaleIn = 2,
  Float = 3,
  Breathing = 4,
  FadeBreathing = 5,
  Rotate = 6,
  BigIn = 7,
  FadeOut = 8,
  Wobble = 9,
  BigOutLoop = 10,
}

/**
 * Adds the steps of an animation to a tween. `getTarget` returns a configured target value, or the default value if it
 * is 0 or missing.
 */
type AnimationBuilder = (
  animation: Tween<Node>,
  seconds: number,
  getTarget: (index: number, defaultValue: number) => number,
) => Tween<Node>;

const EASE_IN_OUT = { easing: 'sineInOut' } as const;

/** Animations that repeat forever. */
const LOOPING_ANIMATION_BUILDERS: Partial<Record<AutoAmType, AnimationBuilder>> = {
  [AutoAmType.Float]: (animation, seconds, getTarget) =>
    animation
      .by(seconds, { x: getTarget(0, 0), y: getTarget(1, 50) }, EASE_IN_OUT)
      .by(seconds, { x: -getTarget(0, 0), y: -getTarget(1, 50) }, EASE_IN_OUT),
  [AutoAmType.Breathing]: (animation, seconds, getTarget) =>
    animation
      .to(seconds, { scale: getTarget(0, 1) }, EASE_IN_OUT)
      .to(seconds, { scale: getTarget(1, 1.1) }, EASE_IN_OUT),
  [AutoAmType.FadeBreathing]: (animation, seconds) =>
    animation.to(seconds, { opacity: 0 }, EASE_IN_OUT).to(seconds, { opacity: 255 }, EASE_IN_OUT),
  [AutoAmType.Rotate]: (animation, seconds) => animation.by(seconds, { angle: -30 }),
  [AutoAmType.Wobble]: (animation, seconds) =>
    animation.by(seconds, { angle: 30 }, EASE_IN_OUT).by(seconds, { angle: -30 }, EASE_IN_OUT),
  [AutoAmType.BigOutLoop]: (animation, seconds) =>
    animation
      .set({ scale: 1 })
      .to(0.3, { opacity: 255 }, EASE_IN_OUT)
      .parallel(
        tween<Node>().to(seconds + 0.2, { scale: 3 }, EASE_IN_OUT),
        tween<Node>().to(seconds, { opacity: 0 }, EASE_IN_OUT),
      ),
};

/** Animations that run once each time the node is enabled. */
const ENTRANCE_EFFECTS: Partial<
  Record<AutoAmType, { start: Partial<Node>; addAnimation: AnimationBuilder }>
> = {
  [AutoAmType.FadeIn]: {
    start: { opacity: 0 },
    addAnimation: (animation, seconds, getTarget) => animation.to(seconds, { opacity: getTarget(0, 255) }),
  },
  [AutoAmType.FadeOut]: {
    start: { opacity: 255 },
    addAnimation: (animation, seconds, getTarget) => animation.to(seconds, { opacity: getTarget(0, 0) }),
  },
  [AutoAmType.ScaleIn]: {
    start: { scale: 0 },
    addAnimation: (animation, seconds, getTarget) =>
      animation.to(seconds / 2, { scale: getTarget(0, 1.2) }).to(seconds / 3, { scale: getTarget(1, 1) }),
  },
  [AutoAmType.BigIn]: {
    start: { scale: 4, opacity: 0 },
    addAnimation: (animation) =>
      animation.parallel(tween<Node>().to(0.2, { opacity: 255 }), tween<Node>().to(0.3, { scale: 1 })),
  },
};

/** Plays one of several predefined animations on its node. */
@component('AutoAmTool')
export class AutoAmTool extends Component {
  @field(AutoAmType) AmType = AutoAmType.NOT;
  /** Target values of the animation. If a value is missing or 0, the default value is used. */
  @field([Number]) toValue: number[] = [];
  /** Duration of each animation step in seconds. */
  @field(Number) amTime = 0.3;
  /** Seconds before the animation starts. */
  @field(Number) delayTime = 0;
  /** If this is `Game`, the animation pauses together with the fight. */
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Not;

  override onLoad(): void {
    this.scheduleOnce(this.loop, this.delayTime);
  }

  override onEnable(): void {
    this.playEntrance();
  }

  /** Replaces the current animation immediately. */
  resetType(type: AutoAmType): this {
    this.unschedule(this.loop);
    this.AmType = type;
    Tween.stopTweensOf(this.node);
    this.loop();
    this.playEntrance();
    return this;
  }

  private readonly loop = (): void => {
    LOOPING_ANIMATION_BUILDERS[this.AmType]?.(this.tween(), this.amTime, this.getTargetValue)
      .union()
      .repeatForever()
      .start();
  };

  private playEntrance(): void {
    const entrance = ENTRANCE_EFFECTS[this.AmType];
    if (!entrance) return;
    this.node.setAttribute(entrance.start);
    entrance.addAnimation(this.tween().delay(this.delayTime), this.amTime, this.getTargetValue).start();
  }

  private tween(): Tween<Node> {
    return tween(this.node).tag(this.type);
  }

  private readonly getTargetValue = (index: number, defaultValue: number): number =>
    this.toValue[index] || defaultValue;
}
