import { SizeMode, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';

export interface PictureProps extends NodeFields {
  /** Path of the picture; empty = code sets it. */
  image?: string;
  children?: Children;
}

/** A picture; without a size it has its own. */
export function Picture({ image, children, ...node }: PictureProps) {
  return (
    <node {...node}>
      <Sprite spriteFrame={image} sizeMode={node.size ? SizeMode.CUSTOM : SizeMode.RAW} />
      {children}
    </node>
  );
}

/** A picture whose edges keep their width at any size. */
export function Sliced({ image, children, ...node }: PictureProps) {
  return (
    <node {...node}>
      <Sprite spriteFrame={image} type={SpriteType.SLICED} />
      {children}
    </node>
  );
}
