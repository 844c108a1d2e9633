import { Container, ImageSource, Rectangle, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import type { BenchmarkScene } from './BenchmarkScene';
import * as sceneData from './sceneData';

const {
  DRAGON_SEGMENT_COUNT,
  JOINTS_PER_SEGMENT,
  JOINT_SIZE,
  DIGIT_WIDTH,
  DIGIT_HEIGHT,
  BENCHMARK_FONT_SIZE,
} = sceneData;

/**
 * Draws the benchmark's scene with PixiJS alone, for comparison with the frame times of our own engine. This version
 * only has plain sprites, without the white flash that our engine draws on each joint.
 */
export async function createBenchmarkSceneWithPixi(canvas: HTMLCanvasElement): Promise<BenchmarkScene> {
  const renderer = new WebGLRenderer();
  const width = sceneData.BENCHMARK_SCENE_WIDTH * sceneData.BENCHMARK_SCENE_SCALE;
  const height = sceneData.BENCHMARK_SCENE_HEIGHT * sceneData.BENCHMARK_SCENE_SCALE;
  await renderer.init({ canvas, width, height, skipExtensionImports: true });
  const source = new ImageSource({
    resource: await sceneData.drawBenchmarkAtlas(),
    alphaMode: 'premultiplied-alpha',
  });
  const cut = (x: number, y: number, width: number, height: number) =>
    new Texture({ source, frame: new Rectangle(x, y, width, height) });
  const joints = Array.from({ length: JOINTS_PER_SEGMENT }, (_, joint) =>
    cut(joint * JOINT_SIZE, 0, JOINT_SIZE, JOINT_SIZE),
  );
  const digits = Array.from({ length: 10 }, (_, digit) =>
    cut(digit * DIGIT_WIDTH, JOINT_SIZE, DIGIT_WIDTH, DIGIT_HEIGHT),
  );

  const stage = new Container({ scale: sceneData.BENCHMARK_SCENE_SCALE });
  const scale = BENCHMARK_FONT_SIZE / DIGIT_HEIGHT;
  const segments = Array.from({ length: DRAGON_SEGMENT_COUNT }, () => {
    const segment = stage.addChild(new Container());
    const sprites = joints.map((texture) => segment.addChild(new Sprite({ texture, anchor: 0.5 })));
    const label = [0, 1, 2].map((place) =>
      segment.addChild(
        new Sprite({ texture: digits[0], anchor: 0.5, scale, x: (place - 1) * DIGIT_WIDTH * scale }),
      ),
    );
    return { segment, sprites, label };
  });

  return {
    move(frame) {
      for (let g = 0; g < DRAGON_SEGMENT_COUNT; g++) {
        const { segment, sprites, label } = segments[g];
        segment.position.set(
          sceneData.getSegmentX(g, frame),
          sceneData.BENCHMARK_SCENE_HEIGHT - sceneData.getSegmentY(g, frame),
        );
        for (let j = 0; j < JOINTS_PER_SEGMENT; j++) {
          sprites[j].position.set(sceneData.getJointX(j, frame), sceneData.getJointY(j, frame));
        }
        const number = sceneData.getSegmentHealth(g, frame);
        label[0].texture = digits[Math.floor(number / 100)];
        label[1].texture = digits[Math.floor(number / 10) % 10];
        label[2].texture = digits[number % 10];
      }
    },
    draw: () => renderer.render(stage),
  };
}
