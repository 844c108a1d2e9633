/*
 * Builds the benchmark's chapter scene from engine nodes, and returns functions that animate and
 * draw it. The sprite frames cut from the atlas are passed in and shared by all groups. `move`
 * only updates positions, flashes and labels, and `draw` then steps the director and renders, so
 * either can be timed without the other.
 */
import { ImageSource } from 'pixi.js';
import { Camera, director, Label, Node, Rect, Sprite, SpriteFrame, Texture } from '#engine';
import type { Screen } from '#engine/screen/Screen';
import * as chapter from './chapter';
import type { Picture } from './picture';

const { GROUPS, JOINTS, PICTURE, FONT_SIZE } = chapter;
const DT = 1 / 60;

export async function cutJoints(): Promise<SpriteFrame[]> {
  const resource = await chapter.drawAtlas();
  const texture = new Texture(new ImageSource({ resource, alphaMode: 'premultiplied-alpha' }));
  return Array.from(
    { length: JOINTS },
    (_, joint) => new SpriteFrame(texture, new Rect(joint * PICTURE, 0, PICTURE, PICTURE)),
  );
}

/** The chapter's picture through our own nodes and components, each joint with its white flash. */
export function ourPicture(screen: Screen, joints: readonly SpriteFrame[]): Picture {
  const canvas = new Node('Canvas');
  const layer = canvas.addChild(new Node('Chapter'));
  // Shifts the layer by half the chapter's size, so that the chapter's point (WIDTH / 2, HEIGHT /
  // 2) lies on the canvas's origin.
  layer.position.setVal(-chapter.WIDTH / 2, -chapter.HEIGHT / 2);
  canvas.addChild(new Node('GameCamera')).addComponent(Camera).cullGroups = ['default'];
  const groups = Array.from({ length: GROUPS }, () => {
    const group = layer.addChild(new Node('section'));
    const sprites = joints.map((frame) => {
      const sprite = group.addChild(new Node('joint')).addComponent(Sprite);
      sprite.spriteFrame = frame;
      return sprite;
    });
    const label = group.addChild(new Node('health')).addComponent(Label);
    label.digits = true;
    label.fontSize = FONT_SIZE;
    return { group, sprites, label };
  });
  director.runScene(canvas);

  return {
    move(frame) {
      for (let g = 0; g < GROUPS; g++) {
        const { group, sprites, label } = groups[g];
        group.position.setVal(chapter.groupX(g, frame), chapter.groupY(g, frame));
        // `joints` needs at least `JOINTS` entries, because `sprites` has one sprite per entry and
        // a missing one would throw here.
        for (let j = 0; j < JOINTS; j++) {
          const sprite = sprites[j];
          sprite.node.position.setVal(chapter.jointX(j, frame), chapter.jointY(j, frame));
          // Adding `g` staggers the flashes between groups: joint 3 of group 0 gets the same value
          // as joint 2 of group 1.
          sprite.getMaterial(0).setProperty('setwhite', chapter.flash(g + j, frame));
        }
        label.string = chapter.health(g, frame);
      }
    },
    draw() {
      director.step(DT);
      screen.draw();
    },
  };
}
