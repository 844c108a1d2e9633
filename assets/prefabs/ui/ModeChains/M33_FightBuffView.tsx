import { M33_FightBuffView } from '#game/module/ModeChains/view/M33_FightBuffView';
import { BuffCardChoice, Button, CARD_CHOICE_BACKDROP_OPACITY, Caption, Popup, Row } from '#kit';

interface GiveUpButtonProps {
  name: string;
  price: string;
}

const GiveUpButton = ({ name, price }: GiveUpButtonProps) => (
  <Button name={name} kind="red" text="放弃" size={[290, 88]} click={{ handler: 'onClickGiveUp' }}>
    <Caption text={price} fontSize={26} y={-62} size={[290, 36]} />
  </Button>
);

export default (
  <Popup name="M33_FightBuffView" view={<M33_FightBuffView />} backdropOpacity={CARD_CHOICE_BACKDROP_OPACITY}>
    <BuffCardChoice>
      <Row name="btnList" size={[290, 88]}>
        <GiveUpButton name="GiveUpBtn_1" price="损失当前50%生命" />
        <GiveUpButton name="GiveUpBtn_2" price="获得一个减益buff" />
      </Row>
    </BuffCardChoice>
  </Popup>
);
