import type { Children } from '#engine/prefab/jsx-runtime';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_GetEnergy } from '#game/module/lobby/energy/M20_Pop_GetEnergy';
import {
  Button,
  Caption,
  CloseButton,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  SlicedPicture,
} from '#kit';

const BUTTON_SIZE = [210, 84] as const;

/** Covers a button that the player can't use again today. */
const DisabledButtonOverlay = () => (
  <SlicedPicture name="gray" image="img/kit/shade" size={BUTTON_SIZE} active={false} />
);

interface EnergyOfferProps {
  x: number;
  energyAmountNodeName: string;
  purchaseCountNodeName: string;
  children: Children;
}

const EnergyOffer = ({ x, energyAmountNodeName, purchaseCountNodeName, children }: EnergyOfferProps) => (
  <RaisedPanel size={[250, 400]} x={x} y={-10}>
    <PanelText text="获得" fontSize={28} y={160} />
    <Picture image="img/kit/glow" size={[240, 240]} y={62} />
    <Picture image="img/icon/c1" size={[136, 136]} y={66} />
    <Caption name={energyAmountNodeName} fontSize={44} y={-14} />
    {children}
    <PanelText name={purchaseCountNodeName} fontSize={22} y={-164} size={[230, 30]} />
  </RaisedPanel>
);

export default (
  <Popup name="M20_Pop_GetEnergy" view={<M20_Pop_GetEnergy UItype={GameSeting.TweenType.Not} />}>
    <Panel title="购买体力" size={[620, 560]}>
      <EnergyOffer x={-136} energyAmountNodeName="coinget" purchaseCountNodeName="coincount">
        <Button name="costgray" size={BUTTON_SIZE} y={-96} click={{ handler: 'costGet' }}>
          <Picture image="img/icon/c11" size={[48, 48]} x={-46} y={3} />
          <Caption name="coincost" fontSize={36} x={24} y={4} size={[100, 50]} />
          <DisabledButtonOverlay />
        </Button>
      </EnergyOffer>
      <EnergyOffer x={136} energyAmountNodeName="adget" purchaseCountNodeName="adcount">
        <Button
          name="adgray"
          kind="green"
          text="免费"
          size={BUTTON_SIZE}
          y={-96}
          requiredAction="video"
          viewScene="BagAdGetEnergy"
          click={{ handler: 'adGet' }}
        >
          <DisabledButtonOverlay />
        </Button>
      </EnergyOffer>
      <CloseButton x={290} y={262} />
    </Panel>
  </Popup>
);
