/*
 * Builds a scene of dragon segments from plain engine nodes, without a fight world or colliders.
 * The nodes are created once and then reused: `move` writes the positions, flashes and health of a
 * given frame into them, and `draw` steps the engine and renders the result. Calling `draw` alone
 * does not advance this motion.
 */
import { ImageSource } from 'pixi.js';
import { Camera, director, Label, Node, Rect, Sprite, SpriteFrame, Texture } from '#engine';
import type { ScreenRenderer } from '#engine/screen/ScreenRenderer';
import type { BenchmarkScene } from './BenchmarkScene';
import * as sceneData from './sceneData';

const { DRAGON_SEGMENT_COUNT, JOINTS_PER_SEGMENT, JOINT_SIZE, BENCHMARK_FONT_SIZE } = sceneData;
const SECONDS_PER_FRAME = 1 / 60;

export async function createJointSpriteFrames(): Promise<SpriteFrame[]> {
  const resource = await sceneData.drawBenchmarkAtlas();
  // Tells Pixi that the colours are already multiplied by their alpha. Multiplying them again
  // would darken the soft edges of the joints.
  const texture = new Texture(new ImageSource({ resource, alphaMode: 'premultiplied-alpha' }));
  return Array.from(
    { length: JOINTS_PER_SEGMENT },
    (_, joint) => new SpriteFrame(texture, new Rect(joint * JOINT_SIZE, 0, JOINT_SIZE, JOINT_SIZE)),
  );
}

/** Draws the benchmark's scene with our own engine, including the white flash of each joint. */
export function createEngineBenchmarkScene(
  screen: ScreenRenderer,
  joints: readonly SpriteFrame[],
): BenchmarkScene {
  const canvas = new Node('Canvas');
  const layer = canvas.addChild(new Node('Chapter'));
  // The scene data counts from a corner, so the layer is shifted by half the scene's size to
  // centre it. Segments can then use these coordinates unchanged.
  layer.position.setVal(-sceneData.BENCHMARK_SCENE_WIDTH / 2, -sceneData.BENCHMARK_SCENE_HEIGHT / 2);
  canvas.addChild(new Node('GameCamera')).addComponent(Camera).visibleGroups = ['default'];
  const segments = Array.from({ length: DRAGON_SEGMENT_COUNT }, () => {
    const segment = layer.addChild(new Node('segment'));
    const sprites = joints.map((frame) => {
      const sprite = segment.addChild(new Node('joint')).addComponent(Sprite);
      sprite.spriteFrame = frame;
      return sprite;
    });
    const label = segment.addChild(new Node('health')).addComponent(Label);
    label.useDigitImages = true;
    label.fontSize = BENCHMARK_FONT_SIZE;
    return { segment, sprites, label };
  });
  director.runScene(canvas);

  return {
    move(frame) {
      for (let g = 0; g < DRAGON_SEGMENT_COUNT; g++) {
        const { segment, sprites, label } = segments[g];
        segment.position.setVal(sceneData.getSegmentX(g, frame), sceneData.getSegmentY(g, frame));
        for (let j = 0; j < JOINTS_PER_SEGMENT; j++) {
          const sprite = sprites[j];
          sprite.node.position.setVal(sceneData.getJointX(j, frame), sceneData.getJointY(j, frame));
          // Here the flash goes straight into the sprite's first material, under the property name
          // `setwhite`. Adding `g` to `j` gives neighbouring segments different phases.
          sprite.getMaterial(0).setProperty('setwhite', sceneData.getFlashStrength(g + j, frame));
        }
        label.string = sceneData.getSegmentHealth(g, frame);
      }
    },
    draw() {
      director.step(SECONDS_PER_FRAME);
      screen.draw();
    },
  };
}
