import { Camera, director, Node, nodeGroups } from '#engine';
import { boot } from '#engine/browser/boot';

/** Opens a scene with a camera in the page's canvas. `addContent` adds the objects of the test. */
export async function showScene(addContent: (canvas: Node) => void): Promise<void> {
  await boot(document.querySelector('canvas')!);
  const canvas = new Node('Canvas');
  canvas.addChild(new Node('Camera')).addComponent(Camera).visibleGroups = [...nodeGroups.names];
  addContent(canvas);
  director.runScene(canvas);
}
