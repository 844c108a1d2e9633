import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { SlicedPicture } from './Picture';

interface BannerProps extends NodeFields {
  /** Path of the ribbon's picture. */
  image?: string;
  text?: string;
}

/** A title on a ribbon, which drops into view during a fight. */
export const Banner = ({ image = 'img/kit/title', text, ...node }: BannerProps) => (
  <node {...node}>
    <SlicedPicture image={image} size={[430, 92]} scale={1.3} />
    <Caption text={text} fontSize={48} outlineWidth={5} size={[410, 72]} y={9} />
  </node>
);
