import { AnimationClip, type Node, type SpriteFrame } from '#engine';

let touchedNodeId = '';

const rememberTouchedNode = (node: Node): void => {
  touchedNodeId = node.uuid;
};

/** Calls `onClick` when a touch ends on the node on which it began. Replaces earlier touch handlers of the node. */
export function AddClick(node: Node, onClick: (node: Node) => void): void {
  node.off('touchstart');
  node.off('touchend');
  node.on('touchstart', () => rememberTouchedNode(node));
  node.on('touchend', () => {
    if (touchedNodeId === node.uuid) onClick(node);
  });
}

/** Creates an animation from a series of images. Whether it loops is decided when it is played. */
export function CreateAnimationClip(
  name: string,
  frames: SpriteFrame[],
  framesPerSecond = 20,
): AnimationClip {
  const clip = AnimationClip.fromFrames(frames, framesPerSecond);
  clip.name = name;
  return clip;
}
