import { GameSeting } from '#game/GameSeting';
import { M33_Pop_DiffSelect } from '#game/module/ModeChains/view/M33_Pop_DiffSelect';
import { Button, type ButtonProps, Caption, Panel, Popup } from '#kit';

interface DifficultyButtonProps {
  kind: ButtonProps['kind'];
  data: string;
  text: string;
  description: string;
  y: number;
}

const DifficultyButton = ({ kind, data, text, description, y }: DifficultyButtonProps) => (
  <Button kind={kind} size={[560, 170]} y={y} click={{ handler: 'onBtn', data }}>
    <Caption text={text} fontSize={44} outlineWidth={5} y={34} size={[500, 60]} />
    <Caption text={description} fontSize={26} y={-32} size={[500, 40]} />
  </Button>
);

export default (
  <Popup name="M33_Pop_DiffSelect" view={<M33_Pop_DiffSelect UItype={GameSeting.TweenType.Not} />}>
    <Panel title="请选择挑战难度" size={[660, 640]}>
      <DifficultyButton
        kind="green"
        data="Normal"
        text="难度1"
        description="集齐7颗神龙珠挑战神龙Boss"
        y={130}
      />
      <DifficultyButton
        kind="red"
        data="HighDiff"
        text="难度2"
        description="初始生命值为100且无法复活"
        y={-60}
      />
      <Button text="返回" y={-230} click={{ handler: 'close' }} />
    </Panel>
  </Popup>
);
