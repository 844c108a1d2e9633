/*
 * Builds one cell of the skill list, with an icon, name and description that have no content of
 * their own here.
 */
import { SkillUIDescItem } from '#game/module/fight/skill/view/cells';
import { PanelText, Picture, RaisedPanel } from '#kit';

export default (
  <RaisedPanel name="SkillUIDescItem" size={[176, 190]}>
    <SkillUIDescItem />
    <Picture name="icon" size={[100, 100]} y={22} />
    <PanelText name="skillName" fontSize={24} y={-62} size={[160, 40]} />
    <PanelText name="desc" fontSize={20} y={-84} />
  </RaisedPanel>
);
