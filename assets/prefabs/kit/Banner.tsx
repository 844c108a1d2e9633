import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { Sliced } from './Picture';

interface BannerProps extends NodeFields {
  /** Path of the ribbon. */
  image?: string;
  text?: string;
}

/** A title on a ribbon that drops in over a fight; the fight writes its text. */
export const Banner = ({ image = 'img/kit/title', text, ...node }: BannerProps) => (
  <node {...node}>
    <Sliced image={image} size={[430, 92]} scale={1.3} />
    <Caption text={text} fontSize={48} outline={5} size={[410, 72]} y={9} />
  </node>
);
