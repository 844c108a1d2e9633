import { Align } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Card } from './boards';
import { BROWN, Note } from './Caption';
import { Picture } from './Picture';
import { Rich } from './Rich';

interface OfferProps extends NodeFields {
  /** Names of the icon and of the frame around it. */
  boxName?: string;
  iconName?: string;
}

/** A skill or buff that comes with something: its icon, `name` and `desc`. */
export const OfferCard = ({
  boxName = 'iconBox',
  iconName = 'img',
  size = [500, 130],
  ...node
}: OfferProps) => (
  <Card size={size} {...node}>
    <Picture
      name={boxName}
      image="img/ModeBackpackHero/bg_icon_02"
      size={[96, 96]}
      x={66 - size[0] / 2}
      y={3}
    >
      <Picture name={iconName} size={[80, 80]} />
    </Picture>
    <Note name="name" fontSize={28} align={Align.LEFT} x={56} y={34} size={[size[0] - 146, 36]} />
    <Rich name="desc" color={BROWN} fontSize={22} maxWidth={size[0] - 146} x={56} y={-18} />
  </Card>
);
