import type { Children } from '#engine/prefab/jsx-runtime';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_GetEnergy } from '#game/module/ModeBackpackHero/energy/M20_Pop_GetEnergy';
import { Button, Caption, Card, CloseButton, Note, Panel, Picture, Popup, Sliced } from '#kit';

const BUTTON = [210, 84] as const;

/** Over a button that is used up for today. */
const Used = () => <Sliced name="gray" image="img/kit/shade" size={BUTTON} active={false} />;

interface OfferProps {
  x: number;
  amountName: string;
  countName: string;
  children: Children;
}

const Offer = ({ x, amountName, countName, children }: OfferProps) => (
  <Card size={[250, 400]} x={x} y={-10}>
    <Note text="获得" fontSize={28} y={160} />
    <Picture image="img/kit/glow" size={[240, 240]} y={62} />
    <Picture image="img/icon/c1" size={[136, 136]} y={66} />
    <Caption name={amountName} fontSize={44} y={-14} />
    {children}
    <Note name={countName} fontSize={22} y={-164} size={[230, 30]} />
  </Card>
);

export default (
  <Popup name="M20_Pop_GetEnergy" view={<M20_Pop_GetEnergy UItype={GameSeting.TweenType.Not} />}>
    <Panel title="购买体力" size={[620, 560]}>
      <Offer x={-136} amountName="coinget" countName="coincount">
        <Button name="costgray" size={BUTTON} y={-96} click={{ handler: 'costGet' }}>
          <Picture image="img/icon/c11" size={[48, 48]} x={-46} y={3} />
          <Caption name="coincost" fontSize={36} x={24} y={4} size={[100, 50]} />
          <Used />
        </Button>
      </Offer>
      <Offer x={136} amountName="adget" countName="adcount">
        <Button
          name="adgray"
          kind="green"
          text="免费"
          size={BUTTON}
          y={-96}
          after="video"
          viewScene="BagAdGetEnergy"
          click={{ handler: 'adGet' }}
        >
          <Used />
        </Button>
      </Offer>
      <CloseButton x={290} y={262} />
    </Panel>
  </Popup>
);
