import { SizeMode, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';

export interface PictureProps extends NodeFields {
  /** Path of the picture. Omit it if the picture is set at runtime. */
  image?: string;
  children?: Children;
}

/** Displays a picture. If the node has no size, the picture keeps its original size. */
export function Picture({ image, children, ...node }: PictureProps) {
  return (
    <node {...node}>
      <Sprite spriteFrame={image} sizeMode={node.size ? SizeMode.CUSTOM : SizeMode.RAW} />
      {children}
    </node>
  );
}

/** Displays a picture with nine-slice scaling, so that its edges keep their width at any size. */
export function SlicedPicture({ image, children, ...node }: PictureProps) {
  return (
    <node {...node}>
      <Sprite spriteFrame={image} type={SpriteType.SLICED} />
      {children}
    </node>
  );
}
