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

/** Adds the steps of one movement to a tween of the node; `to` gives a target value or, for 0 and none, the default. */
type Movement = (
  move: Tween<Node>,
  seconds: number,
  to: (index: number, byDefault: number) => number,
) => Tween<Node>;

const SOFT = { easing: 'sineInOut' } as const;

/** Repeated for ever. */
const LOOPS: Partial<Record<AutoAmType, Movement>> = {
  [AutoAmType.Float]: (move, seconds, to) =>
    move.by(seconds, { x: to(0, 0), y: to(1, 50) }, SOFT).by(seconds, { x: -to(0, 0), y: -to(1, 50) }, SOFT),
  [AutoAmType.Breathing]: (move, seconds, to) =>
    move.to(seconds, { scale: to(0, 1) }, SOFT).to(seconds, { scale: to(1, 1.1) }, SOFT),
  [AutoAmType.FadeBreathing]: (move, seconds) =>
    move.to(seconds, { opacity: 0 }, SOFT).to(seconds, { opacity: 255 }, SOFT),
  [AutoAmType.Rotate]: (move, seconds) => move.by(seconds, { angle: -30 }),
  [AutoAmType.Wobble]: (move, seconds) =>
    move.by(seconds, { angle: 30 }, SOFT).by(seconds, { angle: -30 }, SOFT),
  [AutoAmType.BigOutLoop]: (move, seconds) =>
    move
      .set({ scale: 1 })
      .to(0.3, { opacity: 255 }, SOFT)
      .parallel(
        tween<Node>().to(seconds + 0.2, { scale: 3 }, SOFT),
        tween<Node>().to(seconds, { opacity: 0 }, SOFT),
      ),
};

/** Run once, each time the node appears. */
const ENTRIES: Partial<Record<AutoAmType, { from: Partial<Node>; move: Movement }>> = {
  [AutoAmType.FadeIn]: {
    from: { opacity: 0 },
    move: (move, seconds, to) => move.to(seconds, { opacity: to(0, 255) }),
  },
  [AutoAmType.FadeOut]: {
    from: { opacity: 255 },
    move: (move, seconds, to) => move.to(seconds, { opacity: to(0, 0) }),
  },
  [AutoAmType.ScaleIn]: {
    from: { scale: 0 },
    move: (move, seconds, to) =>
      move.to(seconds / 2, { scale: to(0, 1.2) }).to(seconds / 3, { scale: to(1, 1) }),
  },
  [AutoAmType.BigIn]: {
    from: { scale: 4, opacity: 0 },
    move: (move) =>
      move.parallel(tween<Node>().to(0.2, { opacity: 255 }), tween<Node>().to(0.3, { scale: 1 })),
  },
};

/** Moves its node in one of a few ready-made manners. */
@component('AutoAmTool')
export class AutoAmTool extends Component {
  @field(AutoAmType) AmType = AutoAmType.NOT;
  /** Where the movement leads; what is missing or 0 takes the manner's own value. */
  @field([Number]) toValue: number[] = [];
  /** Seconds of one step. */
  @field(Number) amTime = 0.3;
  /** Seconds before it starts. */
  @field(Number) delayTime = 0;
  /** `Game`: stands still while the fight is paused. */
  @field(GameSeting.TweenType) type = GameSeting.TweenType.Not;

  override onLoad(): void {
    this.scheduleOnce(this.loop, this.delayTime);
  }

  override onEnable(): void {
    this.enter();
  }

  /** Another manner, from now on. */
  resetType(type: AutoAmType): this {
    this.unschedule(this.loop);
    this.AmType = type;
    Tween.stopAllByTarget(this.node);
    this.loop();
    this.enter();
    return this;
  }

  private readonly loop = (): void => {
    LOOPS[this.AmType]?.(this.tween(), this.amTime, this.valueAt).union().repeatForever().start();
  };

  private enter(): void {
    const entry = ENTRIES[this.AmType];
    if (!entry) return;
    this.node.setAttribute(entry.from);
    entry.move(this.tween().delay(this.delayTime), this.amTime, this.valueAt).start();
  }

  private tween(): Tween<Node> {
    return tween(this.node).tag(this.type);
  }

  private readonly valueAt = (index: number, byDefault: number): number => this.toValue[index] || byDefault;
}
