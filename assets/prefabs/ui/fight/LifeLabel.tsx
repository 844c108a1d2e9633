import { Label, LabelOutline } from '#engine';
import { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import { OUTLINE_COLOR } from '#kit';

/** Hit points as a number. The text is large, because fights are scaled down to little more than half their size. */
export default (
  <node name="LifeLabel">
    <LifeLabel />
    <Label fontSize={44} bold useDigitImages />
    <LabelOutline color={OUTLINE_COLOR} width={5} />
  </node>
);
