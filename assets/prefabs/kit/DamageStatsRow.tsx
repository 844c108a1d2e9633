import { Align } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { BarFill } from './bars';
import { Caption } from './Caption';
import { Picture, SlicedPicture } from './Picture';

/**
 * A row of the damage statistics. It displays the icon, name and damage of a skill, and a bar for the skill's share of
 * the total damage.
 */
export const DamageStatsRow = ({ name = 'item', ...node }: NodeFields) => (
  <node name={name} size={[366, 52]} {...node}>
    <SlicedPicture name="fill" image="img/kit/row" size={[300, 44]} x={29}>
      <BarFill name="fillSprite" image="img/fight/damage_fill" size={[300, 44]} />
    </SlicedPicture>
    <Picture name="icon" size={[52, 52]} x={-155} />
    <Caption name="name" fontSize={26} align={Align.LEFT} x={-26} size={[166, 40]} />
    <Caption name="num" text="0" fontSize={26} align={Align.RIGHT} useDigitImages x={118} size={[106, 40]} />
  </node>
);
