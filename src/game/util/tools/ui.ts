import { AnimationClip, type Node, type SpriteFrame } from '#engine';

/** The node on which the latest touch began. */
let touched = '';

const begin = (node: Node): void => {
  touched = node.uuid;
};

/** Calls back when a touch ends on the node on which it began; earlier touch handlers of the node make way. */
export function AddClick(node: Node, clicked: (node: Node) => void): void {
  node.off('touchstart');
  node.off('touchend');
  node.on('touchstart', () => begin(node));
  node.on('touchend', () => {
    if (touched === node.uuid) clicked(node);
  });
}

/** A clip of pictures; who plays it says whether it loops. */
export function CreateAnimationClip(
  name: string,
  frames: SpriteFrame[],
  framesPerSecond = 20,
): AnimationClip {
  const clip = AnimationClip.fromFrames(frames, framesPerSecond);
  clip.name = name;
  return clip;
}
