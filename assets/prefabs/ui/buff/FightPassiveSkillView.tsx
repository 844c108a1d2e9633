import type { Children } from '#engine/prefab/jsx-runtime';
import { FightPassiveSkillView } from '#game/module/fight/buff/view/FightPassiveSkillView';
import { Button, Caption, Popup } from '#kit';

/** A pop-up of treasures, whose cards code brings. */
export const treasures = (name: string, view: Children) => (
  <Popup name={name} view={view}>
    <Caption name="labelArr0" fontSize={36} outline={4} y={500} size={[700, 110]} />
    <node name="skillRoot" />
    <Button
      name="getAllBtn"
      text="全部获得"
      after="video"
      viewScene="BagAdGetAllBuff"
      ask="是否观看广告获得所有属性"
      y={-520}
      size={[280, 88]}
      active={false}
      click={{ handler: 'adGetAllSkill' }}
    />
  </Popup>
);

export default treasures('FightPassiveSkillView', <FightPassiveSkillView />);
