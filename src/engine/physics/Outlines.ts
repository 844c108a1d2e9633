/*
 * Draws the active bodies of a world anew at each call of `show`, into one `Graphics` that is kept
 * between calls. Each point goes from the body's own coordinates into those of the world, and
 * times `UNIT` into the drawing. Without a world the drawing is destroyed, and the next call with
 * one makes another.
 */
import type { Body, ChainShape, CircleShape, PolygonShape, World } from 'planck';
import { Color } from '../core/color';
import { director } from '../core/director';
import { Node } from '../core/node';
import type { Point } from '../core/vec2';
import { Graphics } from '../ui/Graphics';
import { UNIT } from './unit';

const GREEN = new Color(0, 200, 80);
const BLUE = new Color(40, 120, 255);

/** Shows the shapes of all bodies over the game, for whoever lays out a level. */
export class Outlines {
  private graphics: Graphics | null = null;

  show(world: World | null): void {
    if (!world) {
      if (this.graphics?.isValid) this.graphics.node.destroy();
      this.graphics = null;
      return;
    }
    if (!this.graphics?.isValid) this.graphics = makeGraphics();
    const { graphics } = this;
    graphics.clear();
    graphics.lineWidth = 3;
    for (let body = world.getBodyList(); body; body = body.getNext()) {
      graphics.strokeColor = body.isStatic() ? GREEN : BLUE;
      if (body.isActive()) outline(graphics, body);
    }
  }
}

function makeGraphics(): Graphics {
  const node = new Node('physics outlines');
  node.zIndex = Node.MAX_ZINDEX;
  node.group = 'Game';
  director.addPersistRootNode(node);
  return node.addComponent(Graphics);
}

function outline(graphics: Graphics, body: Body): void {
  for (let fixture = body.getFixtureList(); fixture; fixture = fixture.getNext()) {
    const shape = fixture.getShape();
    if (shape.getType() === 'circle') {
      const { m_p, m_radius } = shape as CircleShape;
      // Turning the body moves a circle that lies off its origin, but leaves the radius as it is.
      const { x, y } = body.getWorldPoint(m_p);
      graphics.circle(x * UNIT, y * UNIT, m_radius * UNIT);
    } else {
      // Whatever isn't a circle must have `m_vertices`, as polygons and chains do. An `EdgeShape`
      // has none and would fail here.
      const corners: Point[] = (shape as PolygonShape | ChainShape).m_vertices;
      corners.forEach((corner, i) => {
        const { x, y } = body.getWorldPoint(corner);
        if (i === 0) graphics.moveTo(x * UNIT, y * UNIT);
        else graphics.lineTo(x * UNIT, y * UNIT);
      });
      graphics.close();
    }
    graphics.stroke();
  }
}
