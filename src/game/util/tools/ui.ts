import { AnimationClip, type Node, type SpriteFrame } from '#engine';

let touchedNodeId = '';

const rememberTouchedNode = (node: Node): void => {
  touchedNodeId = node.uuid;
};

/** Calls `onClick` when a touch begins and ends on the node. Replaces the node's existing touch handlers. */
export function AddClick(node: Node, onClick: (node: Node) => void): void {
  node.off('touchstart');
  node.off('touchend');
  node.on('touchstart', () => rememberTouchedNode(node));
  node.on('touchend', () => {
    if (touchedNodeId === node.uuid) onClick(node);
  });
}

/** Creates an animation from a series of images. Whether the animation loops is decided when it is played. */
export function CreateAnimationClip(
  name: string,
  frames: SpriteFrame[],
  framesPerSecond = 20,
): AnimationClip {
  const clip = AnimationClip.fromFrames(frames, framesPerSecond);
  clip.name = name;
  return clip;
}
