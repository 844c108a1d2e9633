import {
  type Affine,
  Component,
  component,
  field,
  type Painter,
  type Point,
  Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';
import { Brush } from './Brush';

/** Draws a line around the pattern, in its node's colour. */
@component('PatternEdge')
export class PatternEdge extends Component implements SpriteAssembler {
  @field(Number) lineWidth = 8;
  private outline: readonly Point[] = [];
  private readonly brush = new Brush();

  override onLoad(): void {
    this.getComponent(Sprite)!.assembler = this;
  }

  follow(outline: readonly Point[]): void {
    this.outline = outline;
    this.getComponent(Sprite)!.changed();
  }

  draw(painter: Painter, matrix: Affine, sprite: Sprite, frame: SpriteFrame, tint: number): void {
    const { outline, brush } = this;
    const radius = this.lineWidth / 2;
    brush.take(painter, matrix, sprite, frame);
    for (let i = 0; i < outline.length; i++) {
      const { x, y } = outline[i];
      const next = outline[(i + 1) % outline.length];
      brush.disc(x, y, radius, tint);
      brush.bar(x, y, next.x, next.y, radius, tint);
    }
  }
}
