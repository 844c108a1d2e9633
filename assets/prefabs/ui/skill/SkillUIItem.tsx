/*
 * Builds a compact square skill cell with an icon and a number in its lower right corner.
 */
import { SkillUIItem } from '#game/module/fight/skill/view/cells';
import { Caption, Picture, RaisedPanel } from '#kit';

export default (
  <RaisedPanel name="SkillUIItem" size={[120, 120]}>
    <SkillUIItem />
    <Picture name="icon" size={[90, 90]} />
    <Caption name="num" fontSize={26} x={36} y={-40} />
  </RaisedPanel>
);
