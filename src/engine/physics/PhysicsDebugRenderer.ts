/*
 * Clears and redraws the outlines of a physics world whenever `show` is called, so the picture is
 * only as recent as the latest call. The world is only read: its linked lists of bodies and
 * fixtures are followed, and positions are converted from simulation units to pixels. Passing null
 * removes the node that holds the drawing.
 */
import type { Body, ChainShape, CircleShape, PolygonShape, World } from 'planck';
import { Color } from '../core/color';
import { director } from '../core/director';
import { Node } from '../core/node';
import type { Point } from '../core/vec2';
import { Graphics } from '../ui/Graphics';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';

const STATIC_BODY_COLOR = new Color(0, 200, 80);
const DYNAMIC_BODY_COLOR = new Color(40, 120, 255);

/** Draws the outlines of all rigid bodies on top of the game, which helps to design levels. */
export class PhysicsDebugRenderer {
  private graphics: Graphics | null = null;

  show(world: World | null): void {
    if (!world) {
      if (this.graphics?.isValid) this.graphics.node.destroy();
      this.graphics = null;
      return;
    }
    // Graphics that are no longer valid are replaced, so drawing goes on if their node was
    // destroyed elsewhere.
    if (!this.graphics?.isValid) this.graphics = createPhysicsOutlineGraphics();
    const { graphics } = this;
    graphics.clear();
    graphics.lineWidth = 3;
    for (let body = world.getBodyList(); body; body = body.getNext()) {
      graphics.strokeColor = body.isStatic() ? STATIC_BODY_COLOR : DYNAMIC_BODY_COLOR;
      // A disabled `RigidBody` keeps its body in the world and only deactivates it, so the list
      // still contains bodies that take no part in the simulation.
      if (body.isActive()) drawOutline(graphics, body);
    }
  }
}

function createPhysicsOutlineGraphics(): Graphics {
  const node = new Node('physics outlines');
  node.zIndex = Node.MAX_Z_INDEX;
  node.group = 'Game';
  director.addPersistentNode(node);
  return node.addComponent(Graphics);
}

function drawOutline(graphics: Graphics, body: Body): void {
  for (let fixture = body.getFixtureList(); fixture; fixture = fixture.getNext()) {
    const shape = fixture.getShape();
    if (shape.getType() === 'circle') {
      const { m_p, m_radius } = shape as CircleShape;
      const { x, y } = body.getWorldPoint(m_p);
      graphics.circle(
        x * PIXELS_PER_PHYSICS_UNIT,
        y * PIXELS_PER_PHYSICS_UNIT,
        m_radius * PIXELS_PER_PHYSICS_UNIT,
      );
    } else {
      const corners: Point[] = (shape as PolygonShape | ChainShape).m_vertices;
      corners.forEach((corner, i) => {
        const { x, y } = body.getWorldPoint(corner);
        // The first corner only sets the starting point. A box gets three lines here, and `close`
        // adds the fourth side.
        if (i === 0) graphics.moveTo(x * PIXELS_PER_PHYSICS_UNIT, y * PIXELS_PER_PHYSICS_UNIT);
        else graphics.lineTo(x * PIXELS_PER_PHYSICS_UNIT, y * PIXELS_PER_PHYSICS_UNIT);
      });
      graphics.close();
    }
    graphics.stroke();
  }
}
