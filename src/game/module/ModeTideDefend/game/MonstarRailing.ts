import { component, field, Label, Node, Sprite } from '#engine';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { GameUtil } from '#game/util/GameUtil';
import { Gate } from './Gate';
import type { GateSide } from './GateSide';

const HALF_GATE_WIDTH = 350;
/** Distance between each label and the middle of the gate while both sides are equally wide. */
const DEFAULT_LABEL_OFFSET_X = 170;
/** Maximum distance between a label and the middle of the gate. */
const MAX_LABEL_OFFSET_X = 320;
/** Distance that the divider between the sides moves for each additional hit on one side. */
const DIVIDER_SHIFT_PER_HIT = 2;

/**
 * A gate that spans the whole field and has two sides. The turret gets the value of the side above it. Hits make a side
 * wider.
 */
@component('MonstarRailing')
export class MonstarRailing extends Gate {
  /** Minimum seconds between two hits that count for the same side. */
  @field(Number) MAXHITTIME = 0.1;
  @field(Label) rightBlod!: Label;
  @field(Sprite) sprRightBold!: Sprite;
  /** The divider between the two sides. */
  @field(Node) spr2!: Node;

  /** The last volley that counted for each side, and the time when it hit. */
  private readonly latestHitsBySide = [
    { volley: 0, at: -1 },
    { volley: 0, at: -1 },
  ];

  override init(): void {
    for (const hit of this.latestHitsBySide) Object.assign(hit, { volley: 0, at: -1 });
    super.init();
  }

  protected override registerHit({ bulletVo, hitPos }: Hurt.Data): GateSide | undefined {
    const side = hitPos.x < this.spr2.x ? 0 : 1;
    const hit = this.latestHitsBySide[side];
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

  /** Updates the width of both sides. The side that was hit more often is wider. */
  setPro(): void {
    const [left, right] = this.sides;
    const x = right
      ? GameUtil.clampf(
          DIVIDER_SHIFT_PER_HIT * (left.bonusFromHits - right.bonusFromHits),
          -HALF_GATE_WIDTH,
          HALF_GATE_WIDTH,
        )
      : 0;
    this.sprLeftBold.node.width = HALF_GATE_WIDTH + x;
    this.sprRightBold.node.width = HALF_GATE_WIDTH - x;
    this.spr2.x = x;
    this.changeLabel(x);
  }

  changeLabel(x: number): void {
    this.leftBlod.node.setAttribute({
      x: Math.max(x / 2 - DEFAULT_LABEL_OFFSET_X, -MAX_LABEL_OFFSET_X),
      scale: GameUtil.clampf((300 + x) / 300, 0, 1),
    });
    this.rightBlod.node.setAttribute({
      x: Math.min(x / 2 + DEFAULT_LABEL_OFFSET_X, MAX_LABEL_OFFSET_X),
      scale: GameUtil.clampf((300 - x) / 300, 0, 1),
    });
  }

  override disMonster(): void {
    if (this.node.y <= this.role!.haedPosition.y) this.reachPos();
  }

  override reachPos(): void {
    this.applyGateBonusToTurret(this.sides[this.role!.node.x < this.spr2.x ? 0 : 1]);
  }
}
