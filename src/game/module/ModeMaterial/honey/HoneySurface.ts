import {
  Component,
  component,
  field,
  type Matrix,
  Node,
  type Painter,
  Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';
import { RoundedLinePainter } from './RoundedLinePainter';

/** Displayed radius of a honey drop. It is larger than the drop's collider, so that touching drops look joined. */
const HONEY_DROP_RADIUS = 26;
/** Drops are joined if they are closer together than this distance. */
const HONEY_DROP_JOIN_DISTANCE = 52;
/** Maximum length of the strand between a drop and its nearest neighbour. */
const MAX_HONEY_STRAND_LENGTH = 80;

/**
 * The layers of the liquid, from the back to the front. Each layer leaves the edges of the layer behind it visible. The
 * edges are dark at the bottom and light at the top.
 */
const HONEY_LAYERS = [
  { size: 1, grow: 3, x: 0, y: 0, tint: 0xff123d8a },
  { size: 1, grow: 0, x: 0, y: 0, tint: 0xff0f74dc },
  { size: 0.9, grow: 0, x: -1.5, y: 2, tint: 0xffa8f0ff },
  { size: 0.83, grow: 0, x: 0, y: -1, tint: 0xff2db4ff },
];
/** The highlight that is drawn on every sixth drop. */
const HONEY_DROP_HIGHLIGHT = { every: 6, x: -7, y: 8, size: 5.5, tint: 0xd0ffffff };

/** Displays honey drops as one thick liquid. */
@component('HoneySurface')
export class HoneySurface extends Component implements SpriteAssembler {
  /** The parent of the drops, which has the same position as this node. */
  @field(Node) drops!: Node;
  private readonly linePainter = new RoundedLinePainter();
  /** The strands between drops. Each strand takes up five numbers: x and y of both ends, and the radius. */
  private readonly honeyStrands: number[] = [];

  override onLoad(): void {
    this.getComponent(Sprite)!.assembler = this;
  }

  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame): void {
    const { linePainter, honeyStrands } = this;
    const { children } = this.drops;
    this.updateHoneyStrands(children);
    linePainter.beginDrawing(painter, matrix, sprite, frame);
    for (const { size, grow, x, y, tint } of HONEY_LAYERS) {
      for (let i = 0; i < honeyStrands.length; i += 5) {
        linePainter.drawStroke(
          honeyStrands[i] + x,
          honeyStrands[i + 1] + y,
          honeyStrands[i + 2] + x,
          honeyStrands[i + 3] + y,
          honeyStrands[i + 4] * size + grow,
          tint,
        );
      }
      for (const drop of children)
        linePainter.drawDisc(drop.x + x, drop.y + y, HONEY_DROP_RADIUS * size + grow, tint);
    }
    for (let i = 0; i < children.length; i += HONEY_DROP_HIGHLIGHT.every) {
      linePainter.drawDisc(
        children[i].x + HONEY_DROP_HIGHLIGHT.x,
        children[i].y + HONEY_DROP_HIGHLIGHT.y,
        HONEY_DROP_HIGHLIGHT.size,
        HONEY_DROP_HIGHLIGHT.tint,
      );
    }
  }

  /** Finds the drops that are connected by a strand. The farther apart two drops are, the thinner the strand is. */
  private updateHoneyStrands(drops: readonly Node[]): void {
    this.honeyStrands.length = 0;
    for (let i = 0; i < drops.length; i++) {
      let nearestSqr = MAX_HONEY_STRAND_LENGTH ** 2;
      let neighbor: Node | null = null;
      for (let j = i + 1; j < drops.length; j++) {
        const distanceSquared = (drops[j].x - drops[i].x) ** 2 + (drops[j].y - drops[i].y) ** 2;
        if (distanceSquared < HONEY_DROP_JOIN_DISTANCE ** 2)
          this.addHoneyStrand(drops[i], drops[j], distanceSquared);
        if (distanceSquared >= nearestSqr) continue;
        nearestSqr = distanceSquared;
        neighbor = drops[j];
      }
      if (neighbor && nearestSqr >= HONEY_DROP_JOIN_DISTANCE ** 2)
        this.addHoneyStrand(drops[i], neighbor, nearestSqr);
    }
  }

  private addHoneyStrand(a: Node, b: Node, distanceSquared: number): void {
    if (distanceSquared > 0)
      this.honeyStrands.push(
        a.x,
        a.y,
        b.x,
        b.y,
        0.9 * HONEY_DROP_RADIUS * (1 - (distanceSquared / MAX_HONEY_STRAND_LENGTH ** 2) ** 2),
      );
  }
}
