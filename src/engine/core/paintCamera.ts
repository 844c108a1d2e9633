import { Camera } from './camera';
import { groups } from './groups';
import { log } from './log';
import type { Node } from './node';
import type { Painter } from './painter';
import { picture } from './picture';
import type { RenderComponent } from './renderComponent';
import { scene } from './scene';

let listedStructure = -1;
/** Which cameras draw a group. */
const camerasOfGroup: Camera[][] = [];

/** Draws everything that the camera shows, in order. The tree is walked only when its structure changed. */
export function paintCamera(camera: Camera, painter: Painter): void {
  listDrawn();
  const { drawn } = camera;
  for (let i = 0; i < drawn.length; i++) {
    const renderer = drawn[i];
    if (renderer) paintOne(renderer, painter);
    else painter.popMask();
  }
}

function paintOne(renderer: RenderComponent, painter: Painter): void {
  const { node } = renderer;
  const alpha = node.worldAlpha;
  // A mask is taken off later, so it has to be put on.
  if (alpha === 0 && !renderer.masks) return;
  const special = renderer.specialMaterial;
  if (special) painter.setMaterial(special);
  try {
    renderer.draw(painter, node.worldMatrix, alpha);
  } catch (error) {
    log.report(`${renderer.engineLife.where}, draw`, error);
  }
  if (special) painter.setMaterial(null);
}

/** Brings the cameras' lists up to date: one walk through the tree serves them all. */
export function listDrawn(): void {
  if (picture.structure === listedStructure) return;
  listedStructure = picture.structure;
  for (let group = 0; group < groups.names.length; group++) {
    camerasOfGroup[group] = Camera.all.filter((camera) => camera.shows(group));
  }
  for (const camera of Camera.all) camera.listLength = 0;
  listTree(scene.root, 0);
  for (const camera of Camera.all) camera.drawn.length = camera.listLength;
}

function listTree(node: Node, inheritedGroup: number): void {
  const group = node.groupIndex || inheritedGroup;
  const { renderer } = node;
  if (renderer) list(renderer, group);
  const children = node.orderedChildren;
  for (let i = 0; i < children.length; i++) {
    if (children[i].activeInHierarchy) listTree(children[i], group);
  }
  if (renderer?.masks) list(null, group);
}

function list(item: RenderComponent | null, group: number): void {
  const cameras = camerasOfGroup[group];
  for (let i = 0; i < cameras.length; i++) cameras[i].drawn[cameras[i].listLength++] = item;
}
