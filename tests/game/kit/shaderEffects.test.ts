import { afterAll, afterEach, expect, it, vi } from 'vitest';
import { log, Material, Node, Slider, Sprite, Vec2 } from '#engine';
import { distort } from '#game/component/shades/distort';
import { Light } from '#game/component/shades/Light';
import { SineWave } from '#game/component/shades/SineWave';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { createGameWithAllClasses } from './createGameWithAllClasses';

const game = await createGameWithAllClasses();
const panelLayer = UIManager.layerRoots(MVC.eUILayer.Panel);
afterAll(() => game.end());
afterEach(() => panelLayer.destroyAllChildren());

function createSprite(width = 400, height = 200): Sprite {
  const node = new Node('picture');
  node.setContentSize(width, height);
  node.parent = panelLayer;
  return node.addComponent(Sprite);
}

it('lights follow the nodes that they are given, up to the maximum number', async () => {
  const sprite = createSprite();
  const light = sprite.addComponent(Light);
  const lamps = Array.from({ length: 7 }, () => new Node('lamp'));
  lamps[1].setPosition(100, 50);
  const warn = vi.spyOn(log, 'warn').mockReturnValue();
  expect(lamps.map((node) => light.addWatchData(node, 2) !== undefined)).toEqual([
    ...Array(6).fill(true),
    false,
  ]);
  expect(warn).toHaveBeenCalledWith('超出数量!', 'picture');
  await game.runFrame();
  const lights = sprite.getMaterial(0).getProperty('lights') as Float32Array;
  expect([...lights.subarray(4, 8)]).toEqual([2, 2, -0.25, 0.5]);
  expect(sprite.getMaterial(0).getProperty('widthAndHeight')).toEqual(new Vec2(400, 200));
});

it("a wave effect doesn't change a picture until its material is set", () => {
  const sprite = createSprite();
  const warn = vi.spyOn(log, 'warn').mockReturnValue();
  const wave = sprite.addComponent(SineWave);
  expect([warn.mock.calls.length, sprite.getMaterial(0).getProperty('offset')]).toEqual([1, undefined]);
  wave.effect = new Material();
  expect(sprite.getMaterial(0).getProperty('offset')).toBeCloseTo(0.55);
});

it('a slider distorts a picture', async () => {
  const sprite = createSprite();
  const slider = sprite.addComponent(Slider);
  sprite.addComponent(distort).setAttribute({ slider, bg: sprite.node });
  await game.runFrame();
  slider.progress = 0.75;
  slider.node.emit('slide', slider);
  expect(sprite.getMaterial(0).getProperty('time')).toBe(15);
});
