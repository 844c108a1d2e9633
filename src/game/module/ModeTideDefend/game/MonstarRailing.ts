import { component, field, Label, Node, Sprite } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { Gate } from './Gate';
import type { GateSide } from './GateSide';

/** Half of the gate, and where the labels stand while both sides are even. */
const HALF = 350;
const LABEL = 170;
const LABEL_EDGE = 320;
/** The divider moves by so much for every hit that one side is ahead. */
const PUSH = 2;

/** A gate across the whole field: the turret takes the side below which it stands, and shots widen theirs. */
@component('MonstarRailing')
export class MonstarRailing extends Gate {
  /** Seconds between two hits of a side that count. */
  @field(Number) MAXHITTIME = 0.1;
  @field(Label) rightBlod!: Label;
  @field(Sprite) sprRightBold!: Sprite;
  /** Between the sides. */
  @field(Node) spr2!: Node;

  /** Of each side: the latest volley that has counted, and when. */
  private readonly latest = [
    { volley: 0, at: -1 },
    { volley: 0, at: -1 },
  ];

  override init(): void {
    for (const hit of this.latest) Object.assign(hit, { volley: 0, at: -1 });
    super.init();
  }

  protected override sideHit({ bulletVo, hitPos }: Hurt.Data): GateSide | undefined {
    const side = hitPos.x < this.spr2.x ? 0 : 1;
    const hit = this.latest[side];
    const now = this.game!.gameTime;
    const volley = bulletVo?.lotId ?? 0;
    if ((volley && volley === hit.volley) || now - hit.at <= this.MAXHITTIME) return undefined;
    hit.volley = volley;
    hit.at = now;
    return this.sides[side];
  }

  override showBuffLayer(): void {
    const [left, right] = this.sides;
    this.setBuffInfo(left, this.leftBlod, this.sprLeftBold);
    this.setBuffInfo(right, this.rightBlod, this.sprRightBold);
    this.setPro();
  }

  /** The side that was shot more is the wider one. */
  setPro(): void {
    const [left, right] = this.sides;
    const x = right ? GameUtil.clampf(PUSH * (left.hits - right.hits), -HALF, HALF) : 0;
    this.sprLeftBold.node.width = HALF + x;
    this.sprRightBold.node.width = HALF - x;
    this.spr2.x = x;
    this.changeLabel(x);
  }

  changeLabel(x: number): void {
    this.leftBlod.node.setAttribute({
      x: Math.max(x / 2 - LABEL, -LABEL_EDGE),
      scale: Math.min(1, (300 + x) / 300),
    });
    this.rightBlod.node.setAttribute({
      x: Math.min(x / 2 + LABEL, LABEL_EDGE),
      scale: Math.min(1, (300 - x) / 300),
    });
  }

  override disMonster(): void {
    if (this.node.y <= this.role!.haedPosition.y) this.reachPos();
  }

  override reachPos(): void {
    this.take(this.sides[this.role!.node.x < this.spr2.x ? 0 : 1]);
  }
}
