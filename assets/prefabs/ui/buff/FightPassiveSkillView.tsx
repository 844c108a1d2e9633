import type { Children } from '#engine/prefab/jsx-runtime';
import { FightPassiveSkillView } from '#game/module/fight/buff/view/FightPassiveSkillView';
import { Button, Caption, Popup } from '#kit';

/** Creates a pop-up in which the player receives treasures. The view adds a card for each treasure. */
export const createTreasurePopup = (name: string, view: Children) => (
  <Popup name={name} view={view}>
    <Caption name="labelArr0" fontSize={36} outlineWidth={4} y={500} size={[700, 110]} />
    <node name="skillRoot" />
    <Button
      name="getAllBtn"
      text="全部获得"
      requiredAction="video"
      viewScene="BagAdGetAllBuff"
      questionBeforeAd="是否观看广告获得所有属性"
      y={-520}
      size={[280, 88]}
      active={false}
      click={{ handler: 'adGetAllSkill' }}
    />
  </Popup>
);

export default createTreasurePopup('FightPassiveSkillView', <FightPassiveSkillView />);
