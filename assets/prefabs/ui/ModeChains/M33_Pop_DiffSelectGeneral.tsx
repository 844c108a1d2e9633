import { Layout, LayoutType, ResizeMode } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M33_Pop_DiffSelectGeneral } from '#game/module/ModeChains/view/M33_Pop_DiffSelectGeneral';
import {
  Button,
  type ButtonProps,
  Caption,
  OUTLINE_COLOR,
  Panel,
  Picture,
  Popup,
  RichCaption,
  SlicedPicture,
} from '#kit';

const BUTTON_SIZE = [570, 190] as const;

interface DifficultyButtonProps {
  kind: ButtonProps['kind'];
  difficultyNumber: string;
  text: string;
  descriptionLines: string[];
  isLocked?: boolean;
}

const DifficultyButton = ({
  kind,
  difficultyNumber,
  text,
  descriptionLines,
  isLocked,
}: DifficultyButtonProps) => (
  <Button kind={kind} size={BUTTON_SIZE} click={{ handler: 'onBtn', data: difficultyNumber }}>
    <Picture image="img/ModeChains/icon_tcl" size={[140, 140]} x={-200} y={4} />
    <Caption text={text} fontSize={44} outlineWidth={5} x={70} y={44} size={[380, 60]} />
    {descriptionLines.map((line, i) => (
      <RichCaption text={line} color={OUTLINE_COLOR} fontSize={24} maxWidth={400} x={70} y={-14 - 34 * i} />
    ))}
    {isLocked && (
      <SlicedPicture name="lock" image="img/kit/pill" size={[530, 84]} y={-40}>
        <Picture image="img/kit/lock" size={[44, 48]} x={-220} />
        <Caption fontSize={28} x={24} size={[430, 50]} />
      </SlicedPicture>
    )}
  </Button>
);

export default (
  <Popup
    name="M33_Pop_DiffSelectGeneral"
    view={<M33_Pop_DiffSelectGeneral UItype={GameSeting.TweenType.Not} />}
  >
    <Panel name="content" title="难度选择" size={[660, 840]}>
      <node name="Layout" size={BUTTON_SIZE} y={30}>
        <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingY={18} />
        <DifficultyButton
          kind="green"
          difficultyNumber="1"
          text="普通"
          descriptionLines={['<b>初见巨龙</b>']}
        />
        <DifficultyButton
          kind="blue"
          difficultyNumber="2"
          text="困难"
          descriptionLines={['<b>开局可抽取全局增益</b>']}
          isLocked
        />
        <DifficultyButton
          kind="red"
          difficultyNumber="3"
          text="地狱"
          descriptionLines={['<b>龙身会出现金宝箱必出S词条</b>', '<b>(需升级装备解锁S词条)</b>']}
          isLocked
        />
      </node>
      <Button text="返回" kind="yellow" y={-350} click={{ handler: 'close' }} />
    </Panel>
  </Popup>
);
