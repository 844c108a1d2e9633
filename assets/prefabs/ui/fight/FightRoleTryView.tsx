import { GameSkeleton } from '#game/component/GameSkeleton';
import { FightRoleTryView } from '#game/module/fight/ui/FightRoleTryView';
import { Button, Caption, CloseButton, OfferCard, Panel, Popup } from '#kit';

export default (
  <Popup name="FightRoleTryView" view={<FightRoleTryView mySkeleton="mySkeleton" />}>
    <Panel title="英雄试用" size={[600, 820]}>
      <CloseButton x={268} y={380} />
      <node name="mySkeleton" y={120}>
        <GameSkeleton type={0} />
      </node>
      <Caption name="labelArr0" fontSize={34} y={80} size={[400, 46]} />
      <OfferCard name="nodeArr0" frameNodeName="block" iconNodeName="icon" y={-20} />
      <OfferCard name="nodeArr1" y={-160} />
      <Button
        text="体验"
        requiredAction="video"
        viewScene="FightRoleTry"
        size={[280, 92]}
        y={-310}
        click={{ handler: 'onBtn', data: 'Video' }}
      />
    </Panel>
  </Popup>
);
