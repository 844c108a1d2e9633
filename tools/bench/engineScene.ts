import { ImageSource } from 'pixi.js';
import { Camera, director, Label, Node, Rect, Sprite, SpriteFrame, Texture } from '#engine';
import type { Screen } from '#engine/screen/Screen';
import * as chapter from './sceneData';
import type { TestScene } from './TestScene';

const { SECTION_COUNT: GROUPS, JOINTS_PER_SECTION: JOINTS, JOINT_SIZE: PICTURE, FONT_SIZE } = chapter;
const DT = 1 / 60;

export async function cutJoints(): Promise<SpriteFrame[]> {
  const resource = await chapter.drawAtlas();
  const texture = new Texture(new ImageSource({ resource, alphaMode: 'premultiplied-alpha' }));
  return Array.from(
    { length: JOINTS },
    (_, joint) => new SpriteFrame(texture, new Rect(joint * PICTURE, 0, PICTURE, PICTURE)),
  );
}

/** Draws the benchmark's scene with our own engine, including the white flash of each joint. */
export function createEngineScene(screen: Screen, joints: readonly SpriteFrame[]): TestScene {
  const canvas = new Node('Canvas');
  const layer = canvas.addChild(new Node('Chapter'));
  layer.position.setVal(-chapter.SCENE_WIDTH / 2, -chapter.SCENE_HEIGHT / 2);
  canvas.addChild(new Node('GameCamera')).addComponent(Camera).cullGroups = ['default'];
  const groups = Array.from({ length: GROUPS }, () => {
    const group = layer.addChild(new Node('section'));
    const sprites = joints.map((frame) => {
      const sprite = group.addChild(new Node('joint')).addComponent(Sprite);
      sprite.spriteFrame = frame;
      return sprite;
    });
    const label = group.addChild(new Node('health')).addComponent(Label);
    label.useDigitImages = true;
    label.fontSize = FONT_SIZE;
    return { group, sprites, label };
  });
  director.runScene(canvas);

  return {
    move(frame) {
      for (let g = 0; g < GROUPS; g++) {
        const { group, sprites, label } = groups[g];
        group.position.setVal(chapter.getSectionX(g, frame), chapter.getSectionY(g, frame));
        for (let j = 0; j < JOINTS; j++) {
          const sprite = sprites[j];
          sprite.node.position.setVal(chapter.getJointX(j, frame), chapter.getJointY(j, frame));
          sprite.getMaterial(0).setProperty('setwhite', chapter.getFlash(g + j, frame));
        }
        label.string = chapter.getHealth(g, frame);
      }
    },
    draw() {
      director.step(DT);
      screen.draw();
    },
  };
}
