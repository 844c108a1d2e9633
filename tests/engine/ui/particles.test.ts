import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Matrix, ParticleSystem, Size, Sprite, SpriteFrame, Texture, Vec2 } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import type { BatchRenderer, DrawCall } from '#engine/screen/BatchRenderer';
import { createBox, getDrawnShapes } from './drawnShapes';

const snowflakeFrame = new SpriteFrame(new Texture({ width: 20, height: 10 }));

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => game.end());

/** Creates a particle system that emits ten identical particles per second. They fall straight down for two seconds. */
const createSnow = (fields: object = {}) =>
  createBox(0, 0)
    .addComponent(ParticleSystem)
    .setAttribute({
      spriteFrame: snowflakeFrame,
      rate: 10,
      lifetime: 2,
      speed: new Vec2(0, -100),
      ...fields,
    });

describe('particles', () => {
  it('appear, move and disappear, and never exceed the maximum number', async () => {
    const { node } = createSnow();
    await game.runSeconds(1.05);
    expect(getDrawnShapes(node)).toHaveLength(10);
    // The first particle has fallen furthest.
    expect(getDrawnShapes(node)[0].bounds[1]).toBeCloseTo(-95 - 2.5, -1);
    await game.runSeconds(5);
    expect(getDrawnShapes(node).length).toBeCloseTo(20, -0.5);

    const limitedSnow = createSnow({ maxCount: 5 });
    await game.runSeconds(1.5);
    expect(getDrawnShapes(limitedSnow.node)).toHaveLength(5);
  });

  it('start within their area and move in the same direction, the large ones faster', async () => {
    const { node } = createSnow({ area: new Size(300, 0), variation: 0.5, rate: 500, maxCount: 1000 });
    await game.runSeconds(1);
    const lowest = getDrawnShapes(node).reduce((a, b) => (a.bounds[1] < b.bounds[1] ? a : b)).bounds;
    expect([lowest[1] < -120, lowest[2] - lowest[0] > 12]).toEqual([true, true]);
    await game.runSeconds(4);
    const drawn = getDrawnShapes(node).map(({ bounds: [left, bottom, right, top] }) => ({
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

  it('stay where they are when their node moves, if they are relative', async () => {
    const getParticlePosition = async (relativeToParent: boolean) => {
      const { node } = createSnow({ relativeToParent, speed: new Vec2() });
      node.x = 100;
      await game.runSeconds(0.15);
      node.x = 500;
      return getDrawnShapes(node, node.worldMatrix)[0].bounds[0];
    };
    expect(await getParticlePosition(false)).toBe(495);
    expect(await getParticlePosition(true)).toBe(95);
  });

  it('start again from the beginning when their particle system is enabled again', async () => {
    const system = createSnow();
    await game.runSeconds(1);
    system.enabled = false;
    expect(system.node.renderer).toBe(null);
    system.enabled = true;
    expect(getDrawnShapes(system.node)).toEqual([]);
    await game.runSeconds(1.05);
    expect(getDrawnShapes(system.node)).toHaveLength(10);
  });

  it('are drawn in the same draw call as the sprites around them', async () => {
    // PixiJS reads `navigator.userAgent` while it loads.
    vi.stubGlobal('navigator', { userAgent: '' });
    const { BatchPainter } = await import('#engine/screen/BatchPainter');
    const { node: snow } = createSnow();
    const [below, above] = [createBox(10, 10), createBox(10, 10)];
    for (const node of [below, above]) node.addComponent(Sprite).spriteFrame = snowflakeFrame;
    await game.runSeconds(1);
    const send = vi.fn((_quads: unknown, _calls: readonly DrawCall[]) => {});
    const painter = new BatchPainter({ maxTexturesPerDrawCall: 8, send } as unknown as BatchRenderer);
    for (const node of [below, snow, above]) node.renderer!.draw(painter, new Matrix(), 1);
    painter.flush();
    expect(send.mock.calls[0][1].filter(({ quadCount: quads }) => quads > 0)).toHaveLength(1);
  });
});
