import {
  classByName,
  classNameOf,
  Layout,
  LayoutType,
  Overflow,
  ResizeMode,
  Sprite,
  SpriteType,
  Widget,
} from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import { LevelResult } from '#game/module/smallModes/LevelResult';
import { LevelScene } from '#game/module/smallModes/LevelScene';
import type { LevelParam, LevelWorld } from '#game/module/smallModes/LevelWorld';
import { NIGHT, Popup, SCREEN } from './boards';
import { Button, type ButtonProps, CloseButton, IconButton } from './buttons';
import { Caption } from './Caption';
import { Feast, Solace } from './Feast';
import { Picture, Sliced } from './Picture';

/** Warns of enemies who come near a line: a `FrontLine` says which. */
const Danger = () => (
  <Picture image="img/lv/danger" size={[750, 300]} anchor={[0.5, 0]} opacity={0}>
    <DangerLight near={450} />
  </Picture>
);

/** A view of the mode's own. Without one the small modes' common view does what the mode's row and levels say. */
interface ViewProps {
  /** The class name of the view. */
  name?: string;
  /** The view component with its designer values. */
  view?: Children;
  children?: Children;
}

type WorldClass = new (param: LevelParam) => LevelWorld;

/** Prefabs hold names. */
function nameOf(world: WorldClass | undefined): string {
  if (!world) throw new Error('needs the world of its fight, or a view of its own that makes one');
  const name = classNameOf(world);
  if (classByName(name) !== world) throw new Error(`class ${name} is not registered with @component`);
  return name;
}

/** From the ground up. The fight makes those that a scene leaves out. */
const LAYERS = [
  'mapNode',
  'botEffectNode',
  'entityNode',
  'bulletNode',
  'topEffectNode',
  'LifeBarUI',
  'topUINode',
  'behitUI',
];

interface LevelFieldProps extends ViewProps {
  /** The fight's world, where the scene has no class of its own. */
  world?: WorldClass;
  /** Lost when an enemy gets through. */
  hasFront?: boolean;
}

/** The scene of a small mode: the fight's layers, and above them what stands in the same space. */
export const LevelField = ({ name = 'LevelScene', view, world, hasFront, children }: LevelFieldProps) => (
  <node name={name} size={SCREEN}>
    {view ?? <LevelScene world={nameOf(world)} />}
    <node name="gameNode">
      {LAYERS.map((layer) => (
        <node name={layer}>{hasFront && layer === 'behitUI' && <Danger />}</node>
      ))}
      {children}
    </node>
    <node name="gameUiNode" />
  </node>
);

/** Wide screens see where a small mode's field ends. */
export const FieldEdges = ({ y = 0 }: { y?: number }) => (
  <node name="edges" y={y}>
    {[-1, 1].map((side) => (
      <Picture image="img/kit/white" color="#000000" size={[800, 1900]} opacity={90} x={775 * side} />
    ))}
  </node>
);

/** Who passes it has broken through. */
export const Fence = ({ y }: { y: number }) => (
  <node size={[2250, 120]} y={y}>
    <Sprite spriteFrame="img/lv/fence" type={SpriteType.TILED} />
  </node>
);

/** The ground of a small mode that counts from the screen's lower edge; `y` is that edge where it counts from the middle. */
export const LaneGround = ({
  name,
  ground,
  y = 0,
  fence,
}: {
  name: string;
  ground: string;
  y?: number;
  fence?: number;
}) => (
  <node name={name} y={y}>
    <node size={[2250, 1700]} anchor={[0.5, 0]}>
      <Sprite spriteFrame={ground} type={SpriteType.TILED} />
    </node>
    {fence !== undefined && <Fence y={fence} />}
    <FieldEdges y={850} />
  </node>
);

interface HudProps extends ViewProps {
  /** How to steer: told in the mode's first level, until the player does it. */
  hint?: string;
  /** What wins: every level begins with it. */
  goal?: string;
  /** How far below the upper edge both stand, one after the other: beside the buttons, or below what is shown there. */
  wordsTop?: number;
  /** Where they stand instead, from the middle of the screen, if the field's upper edge has to be seen. */
  wordsY?: number;
  /** Where the hand is that shows how, from the middle of the screen: at what the thumb moves. */
  handY?: number;
  /** The same from the lower edge, where the field counts from there. */
  handBottom?: number;
}

/** Below what stands between the buttons. */
export const SECOND_ROW = 98;

const LINE = [530, 60] as const;
const Line = ({ text, ...node }: NodeFields & { text: string }) => (
  <Sliced image="img/kit/toast" size={LINE} {...node}>
    <Caption text={text} fontSize={32} size={[490, 50]} />
  </Sliced>
);

/** What is shown over a small mode's fight. The whole screen steers: only the buttons take touches. */
export function LevelOverlay({
  name = 'LevelHud',
  view = <LevelHud />,
  hint,
  goal,
  wordsTop = 28,
  wordsY,
  handY,
  handBottom = 0,
  children,
}: HudProps) {
  const wordsPlace = wordsY === undefined ? { top: wordsTop } : { verticalCenter: wordsY };
  const handPlace = handY === undefined ? { bottom: handBottom } : { verticalCenter: handY };
  return (
    <node name={name} size={SCREEN}>
      {view}
      <node name="bg" size={SCREEN}>
        <Widget left={0} right={0} top={0} bottom={0} />
        {children}
        <node name="topUI" size={[750, 130]}>
          <Widget left={0} right={0} top={0} />
          <ScreenMatch />
          <IconButton name="btnpause" image="img/kit/pause" size={[76, 76]} click={{ handler: 'pauseGame' }}>
            <Widget left={20} top={20} />
          </IconButton>
        </node>
        <node size={LINE}>
          <Widget horizontalCenter={0} {...wordsPlace} />
          <ScreenMatch />
          {goal !== undefined && <Line name="goal" text={goal} />}
          {hint !== undefined && <Line name="hint" text={hint} active={false} />}
        </node>
        {hint !== undefined && (
          <node name="hand" size={[750, 100]} active={false}>
            <Widget horizontalCenter={0} {...handPlace} />
            <Picture name="finger" image="img/fx/hand" />
          </node>
        )}
      </node>
    </node>
  );
}

const WAY = [320, 126] as const;
/** How low the ways on are: within the thumb's reach. */
const WAYS = -330;
/** Heights of what heads a result, and of the hero below it. */
const BANNER = 360;
const FIGURE = 85;

/** How a result is headed: won or lost. */
const BANNERS = {
  sign: ['img/ModeTKnife/title_win', 'img/ModeTKnife/title_lose'],
  ribbon: ['img/common/img_slbt', 'img/common/img_sbbt'],
} as const;

interface ResultProps extends ViewProps {
  banners?: keyof typeof BANNERS;
  /** Why a level is lost, unless the fight tells it. */
  lostBy?: string;
  /** A replay asks for a video first; the name is the screen's in reports. */
  replayFor?: string;
  /** Where a beaten hero stands. */
  loserY?: number;
}

/** Leads on from a result. */
export const WayOn = (button: ButtonProps) => <Button kind="start" size={WAY} fontSize={44} {...button} />;

/** How a small mode's level ended, and the ways on. */
export const LevelEnd = ({
  name = 'LevelResult',
  view = <LevelResult />,
  banners = 'sign',
  lostBy,
  replayFor,
  loserY = FIGURE,
  children,
}: ResultProps) => (
  <Popup name={name} view={view} shade={NIGHT}>
    <node y={BANNER}>
      <node name="won">
        <Feast y={FIGURE - BANNER} />
        <Picture name="winner" image="img/ModeChains/ui/img_sl" size={[500, 375]} y={FIGURE - BANNER} />
        <Picture image={BANNERS[banners][0]} />
      </node>
      <node name="lost">
        <Solace y={loserY - BANNER} />
        <Picture image="img/results/beaten" y={loserY - BANNER - 15} scale={1.2} />
        <Picture image={BANNERS[banners][1]} />
        <Caption name="lostBy" text={lostBy} fontSize={34} outline={4} y={-130} size={[640, 50]} />
      </node>
      <Caption name="title" text="恭喜过关" fontSize={56} outline={5} y={-10} size={[440, 70]} />
    </node>
    {children}
    <node name="ways" size={[700, 200]} y={WAYS}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={24} />
      <WayOn
        name="btn_playagain"
        text="再次挑战"
        after={replayFor === undefined ? undefined : 'video'}
        viewScene={replayFor}
        click={{ handler: 'onBtn', data: 'Replay' }}
      />
      <Button
        name="tryPlayTips"
        kind="blue"
        text="开始主线"
        size={WAY}
        click={{ handler: 'onBtn', data: 'BackToMain' }}
      >
        <Caption name="tips" fontSize={26} y={96} size={[640, 40]} />
      </Button>
      <Button
        name="btn_adunlock"
        kind="green"
        text="提前解锁"
        after="video"
        viewScene="ModeUnlock"
        size={WAY}
        click={{ handler: 'onVideoUnlock' }}
      >
        <Caption
          name="unlockHint"
          fontSize={26}
          y={96}
          size={[WAY[0] + 60, 40]}
          overflow={Overflow.RESIZE_HEIGHT}
        />
        <Caption name="adcount" fontSize={26} y={-78} size={[200, 36]} digits />
      </Button>
      <WayOn name="btn_next" text="下一关" click={{ handler: 'onBtn', data: 'NextLevel' }} />
    </node>
    <CloseButton x={300} y={560} click={{ handler: 'onBtn', data: 'BackToMain' }} />
  </Popup>
);
