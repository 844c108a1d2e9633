import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Affine, ParticleSystem, Size, Sprite, SpriteFrame, Texture, Vec2 } from '#engine';
import { Stage } from '#engine/headless/stage';
import type { BatchSender, DrawCall } from '#engine/screen/BatchSender';
import { box, drawnBy } from './scenery';

const flake = new SpriteFrame(new Texture({ width: 20, height: 10 }));

let stage: Stage;
beforeEach(() => {
  stage = Stage.create();
});
afterEach(() => stage.end());

/** Ten a second fall straight down for two seconds, all alike. */
const snowing = (fields: object = {}) =>
  box(0, 0)
    .addComponent(ParticleSystem)
    .setAttribute({
      spriteFrame: flake,
      rate: 10,
      life: 2,
      speed: new Vec2(0, -100),
      ...fields,
    });

describe('particles', () => {
  it('come, move and go, and never are more than allowed', async () => {
    const { node } = snowing();
    await stage.seconds(1.05);
    expect(drawnBy(node)).toHaveLength(10);
    // The first is the lowest.
    expect(drawnBy(node)[0].at[1]).toBeCloseTo(-95 - 2.5, -1);
    await stage.seconds(5);
    expect(drawnBy(node).length).toBeCloseTo(20, -0.5);

    const few = snowing({ most: 5 });
    await stage.seconds(1.5);
    expect(drawnBy(few.node)).toHaveLength(5);
  });

  it('begin within their area, and all go the same way, the large ones faster', async () => {
    const { node } = snowing({ area: new Size(300, 0), variety: 0.5, rate: 100, most: 1000 });
    await stage.seconds(5);
    const drawn = drawnBy(node).map(({ at: [left, bottom, right, top] }) => ({
      x: (left + right) / 2,
      y: (bottom + top) / 2,
      width: right - left,
    }));
    const widths = drawn.map(({ width }) => width);
    expect(Math.max(...drawn.map(({ x }) => Math.abs(x)))).toBeLessThanOrEqual(150);
    expect(Math.min(...drawn.map(({ y }) => y))).toBeGreaterThanOrEqual(-205);
    expect(Math.min(...widths)).toBeLessThan(6);
    expect(Math.max(...widths)).toBeGreaterThan(14);
  });

  it('stay behind when their node moves, if they are relative', async () => {
    const places = async (relative: boolean) => {
      const { node } = snowing({ relative, speed: new Vec2() });
      await stage.seconds(0.15);
      node.x = 500;
      return drawnBy(node)[0].at[0];
    };
    expect(await places(false)).toBe(-5);
    expect(await places(true)).toBe(-5);
  });

  it('begin anew when they are switched on again', async () => {
    const system = snowing();
    await stage.seconds(1);
    system.enabled = false;
    expect(system.node.renderer).toBe(null);
    system.enabled = true;
    expect(drawnBy(system.node)).toEqual([]);
    await stage.seconds(1.05);
    expect(drawnBy(system.node)).toHaveLength(10);
  });

  it('share the draw call of the sprites around them', async () => {
    // The graphics library asks for its browser while it loads.
    vi.stubGlobal('navigator', { userAgent: '' });
    const { BatchPainter } = await import('#engine/screen/BatchPainter');
    const { node: snow } = snowing();
    const [below, above] = [box(10, 10), box(10, 10)];
    for (const node of [below, above]) node.addComponent(Sprite).spriteFrame = flake;
    await stage.seconds(1);
    const send = vi.fn((_quads: unknown, _calls: readonly DrawCall[]) => {});
    const painter = new BatchPainter({ mostTextures: 8, send } as unknown as BatchSender);
    for (const node of [below, snow, above]) node.renderer!.draw(painter, new Affine(), 1);
    painter.flush();
    expect(send.mock.calls[0][1].filter(({ quads }) => quads > 0)).toHaveLength(1);
  });
});
