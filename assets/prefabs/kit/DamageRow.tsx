import { Align } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Fill } from './bars';
import { Caption } from './Caption';
import { Picture, Sliced } from './Picture';

/** What a skill has dealt: its icon, and its name and number on the share that they fill. */
export const DamageRow = ({ name = 'item', ...node }: NodeFields) => (
  <node name={name} size={[366, 52]} {...node}>
    <Sliced name="fill" image="img/kit/row" size={[300, 44]} x={29}>
      <Fill name="fillSprite" image="img/fight/damage_fill" size={[300, 44]} />
    </Sliced>
    <Picture name="icon" size={[52, 52]} x={-155} />
    <Caption name="name" fontSize={26} align={Align.LEFT} x={-26} size={[166, 40]} />
    <Caption name="num" text="0" fontSize={26} align={Align.RIGHT} digits x={118} size={[106, 40]} />
  </node>
);
