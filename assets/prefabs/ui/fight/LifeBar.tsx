import { LifeBar } from '#game/module/fight/ui/LifeBar';
import { LifeBar as Look } from '#kit';

export default (
  <node name="LifeBar">
    <LifeBar />
    <Look name="bg" />
  </node>
);
