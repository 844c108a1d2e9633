import {
  type Affine,
  Component,
  component,
  field,
  Node,
  type Painter,
  Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';
import { Brush } from './Brush';

/** Of a drop as it is seen: larger than its body, so that those which touch are one. */
const RADIUS = 26;
/** Up to this distance drops touch, and up to the other one a thread still leads from each to its neighbour. */
const TOUCH = 52;
const REACH = 80;

/** From the outline inwards: each coat leaves an edge of the one before, dark below and light above. */
const COATS = [
  { size: 1, grow: 3, x: 0, y: 0, tint: 0xff123d8a },
  { size: 1, grow: 0, x: 0, y: 0, tint: 0xff0f74dc },
  { size: 0.9, grow: 0, x: -1.5, y: 2, tint: 0xffa8f0ff },
  { size: 0.83, grow: 0, x: 0, y: -1, tint: 0xff2db4ff },
];
/** Some drops catch the light. */
const GLINT = { every: 6, x: -7, y: 8, size: 5.5, tint: 0xd0ffffff };

/** Shows drops as one thick liquid. */
@component('HoneySurface')
export class HoneySurface extends Component implements SpriteAssembler {
  /** Their parent, which stands where this node does. */
  @field(Node) drops!: Node;
  private readonly brush = new Brush();
  /** x and y of both ends, and the radius. */
  private readonly threads: number[] = [];

  override onLoad(): void {
    this.getComponent(Sprite)!.assembler = this;
  }

  draw(painter: Painter, matrix: Affine, sprite: Sprite, frame: SpriteFrame): void {
    const { brush, threads } = this;
    const { children } = this.drops;
    this.spin(children);
    brush.take(painter, matrix, sprite, frame);
    for (const { size, grow, x, y, tint } of COATS) {
      for (let i = 0; i < threads.length; i += 5) {
        brush.bar(
          threads[i] + x,
          threads[i + 1] + y,
          threads[i + 2] + x,
          threads[i + 3] + y,
          threads[i + 4] * size + grow,
          tint,
        );
      }
      for (const drop of children) brush.disc(drop.x + x, drop.y + y, RADIUS * size + grow, tint);
    }
    for (let i = 0; i < children.length; i += GLINT.every) {
      brush.disc(children[i].x + GLINT.x, children[i].y + GLINT.y, GLINT.size, GLINT.tint);
    }
  }

  /** Finds out which drops hang together: the farther apart, the thinner their thread. */
  private spin(drops: readonly Node[]): void {
    this.threads.length = 0;
    for (let i = 0; i < drops.length; i++) {
      let nearest = REACH ** 2;
      let neighbour: Node | null = null;
      for (let j = i + 1; j < drops.length; j++) {
        const apart = (drops[j].x - drops[i].x) ** 2 + (drops[j].y - drops[i].y) ** 2;
        if (apart < TOUCH ** 2) this.join(drops[i], drops[j], apart);
        if (apart >= nearest) continue;
        nearest = apart;
        neighbour = drops[j];
      }
      if (neighbour && nearest >= TOUCH ** 2) this.join(drops[i], neighbour, nearest);
    }
  }

  private join(a: Node, b: Node, apart: number): void {
    if (apart > 0) this.threads.push(a.x, a.y, b.x, b.y, 0.9 * RADIUS * (1 - (apart / REACH ** 2) ** 2));
  }
}
