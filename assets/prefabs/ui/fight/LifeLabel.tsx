import { Label, LabelOutline } from '#engine';
import { LifeLabel } from '#game/module/fight/ui/LifeLabel';
import { INK } from '#kit';

/** Fights are shown from afar, at little more than half their size. */
export default (
  <node name="LifeLabel">
    <LifeLabel />
    <Label fontSize={44} bold digits />
    <LabelOutline color={INK} width={5} />
  </node>
);
