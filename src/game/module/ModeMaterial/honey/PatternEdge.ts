import {
  Component,
  component,
  field,
  type Matrix,
  type Painter,
  type Point,
  Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';
import { RoundedLinePainter } from './RoundedLinePainter';

/** Draws a line around the honeycomb in the colour of the component's node. */
@component('PatternEdge')
export class PatternEdge extends Component implements SpriteAssembler {
  @field(Number) lineWidth = 8;
  private outline: readonly Point[] = [];
  private readonly linePainter = new RoundedLinePainter();

  override onLoad(): void {
    this.getComponent(Sprite)!.assembler = this;
  }

  setOutline(outline: readonly Point[]): void {
    this.outline = outline;
    this.getComponent(Sprite)!.refresh();
  }

  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame, tint: number): void {
    const { outline, linePainter } = this;
    const radius = this.lineWidth / 2;
    linePainter.beginDrawing(painter, matrix, sprite, frame);
    for (let i = 0; i < outline.length; i++) {
      const { x, y } = outline[i];
      const next = outline[(i + 1) % outline.length];
      linePainter.drawDisc(x, y, radius, tint);
      linePainter.drawStroke(x, y, next.x, next.y, radius, tint);
    }
  }
}
