import { GameSkeleton } from '#game/component/GameSkeleton';
import { FightPetTryView } from '#game/module/fight/ui/FightPetTryView';
import { Button, Caption, CloseButton, OfferCard, Panel, Popup } from '#kit';

export default (
  <Popup name="FightPetTryView" view={<FightPetTryView mySkeleton="mySkeleton" />}>
    <Panel title="宠物试用" size={[600, 680]}>
      <CloseButton x={268} y={310} />
      <node name="mySkeleton" y={50}>
        <GameSkeleton type={0} />
      </node>
      <Caption name="labelArr0" fontSize={34} y={10} size={[400, 46]} />
      <OfferCard name="nodeArr0" y={-90} />
      <Button
        text="体验"
        requiredAction="video"
        viewScene="FightPetTry"
        size={[280, 92]}
        y={-240}
        click={{ handler: 'onBtn', data: 'Video' }}
      />
    </Panel>
  </Popup>
);
