import { Container, ImageSource, Rectangle, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import * as chapter from './sceneData';
import type { TestScene } from './TestScene';

const {
  SECTION_COUNT: GROUPS,
  JOINTS_PER_SECTION: JOINTS,
  JOINT_SIZE: PICTURE,
  DIGIT_WIDTH,
  DIGIT_HEIGHT,
  FONT_SIZE,
} = chapter;

/**
 * Draws the benchmark's scene with PixiJS alone: plain sprites without the white flash. The frame times of our own
 * engine are compared with this version.
 */
export async function createPixiScene(canvas: HTMLCanvasElement): Promise<TestScene> {
  const renderer = new WebGLRenderer();
  const width = chapter.SCENE_WIDTH * chapter.SCENE_SCALE;
  const height = chapter.SCENE_HEIGHT * chapter.SCENE_SCALE;
  await renderer.init({ canvas, width, height, skipExtensionImports: true });
  const source = new ImageSource({ resource: await chapter.drawAtlas(), alphaMode: 'premultiplied-alpha' });
  const cut = (x: number, y: number, width: number, height: number) =>
    new Texture({ source, frame: new Rectangle(x, y, width, height) });
  const joints = Array.from({ length: JOINTS }, (_, joint) => cut(joint * PICTURE, 0, PICTURE, PICTURE));
  const digits = Array.from({ length: 10 }, (_, digit) =>
    cut(digit * DIGIT_WIDTH, PICTURE, DIGIT_WIDTH, DIGIT_HEIGHT),
  );

  const stage = new Container({ scale: chapter.SCENE_SCALE });
  const scale = FONT_SIZE / DIGIT_HEIGHT;
  const groups = Array.from({ length: GROUPS }, () => {
    const group = stage.addChild(new Container());
    const sprites = joints.map((texture) => group.addChild(new Sprite({ texture, anchor: 0.5 })));
    const label = [0, 1, 2].map((place) =>
      group.addChild(
        new Sprite({ texture: digits[0], anchor: 0.5, scale, x: (place - 1) * DIGIT_WIDTH * scale }),
      ),
    );
    return { group, sprites, label };
  });

  return {
    move(frame) {
      for (let g = 0; g < GROUPS; g++) {
        const { group, sprites, label } = groups[g];
        group.position.set(
          chapter.getSectionX(g, frame),
          chapter.SCENE_HEIGHT - chapter.getSectionY(g, frame),
        );
        for (let j = 0; j < JOINTS; j++) {
          sprites[j].position.set(chapter.getJointX(j, frame), chapter.getJointY(j, frame));
        }
        const number = chapter.getHealth(g, frame);
        label[0].texture = digits[Math.floor(number / 100)];
        label[1].texture = digits[Math.floor(number / 10) % 10];
        label[2].texture = digits[number % 10];
      }
    },
    draw: () => renderer.render(stage),
  };
}
