import {
  findClass,
  getClassName,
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
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import { LevelResult } from '#game/module/miniGames/LevelResult';
import { LevelScene } from '#game/module/miniGames/LevelScene';
import type { LevelParam, LevelWorld } from '#game/module/miniGames/LevelWorld';
import { DARK_BACKDROP_OPACITY, Popup, SCREEN_SIZE } from './boards';
import { Button, type ButtonProps, CloseButton, IconButton } from './buttons';
import { Caption } from './Caption';
import { Picture, SlicedPicture } from './Picture';
import { DefeatRays, VictoryEffects } from './ResultEffects';

/**
 * A red light that warns of approaching enemies. A `DefenseLine` component defines the line that the enemies must not
 * cross.
 */
const EnemyWarningLight = () => (
  <Picture image="img/lv/danger" size={[750, 300]} anchor={[0.5, 0]} opacity={0}>
    <DangerLight triggerDistance={450} />
  </Picture>
);

/** Properties that the views of all mini-games have in common. */
interface LevelViewProps {
  /** Class name of the view. */
  name?: string;
  /**
   * The component that controls the view. By default, all mini-games use the same component, which reads its settings
   * from the list of modes and from the tables.
   */
  view?: Children;
  children?: Children;
}

type WorldClass = new (param: LevelParam) => LevelWorld;

/** Returns the name under which the class is registered. Prefabs store this name instead of the class itself. */
function getRegisteredClassName(world: WorldClass | undefined): string {
  if (!world) throw new Error('needs a `world` for its fight, or a `view` that creates one');
  const name = getClassName(world);
  if (findClass(name) !== world) throw new Error(`class ${name} is not registered with @component`);
  return name;
}

/** Names of the fight's layers, from the lowest to the highest. If a scene omits a layer, the fight creates it. */
const LAYER_NAMES = [
  'mapNode',
  'botEffectNode',
  'entityNode',
  'bulletNode',
  'topEffectNode',
  'LifeBarUI',
  'topUINode',
  'behitUI',
];

interface MiniGameSceneProps extends LevelViewProps {
  /**
   * Class of the world in which the fight takes place. It isn't needed if `view` is set, because the view then creates
   * the world.
   */
  world?: WorldClass;
  /** Whether the player loses when an enemy crosses the defence line. */
  hasDefenseLine?: boolean;
}

/**
 * The scene of a mini-game, with all layers of the fight. The `children` are drawn above the layers and use the same
 * coordinates.
 */
export const MiniGameScene = ({
  name = 'LevelScene',
  view,
  world,
  hasDefenseLine,
  children,
}: MiniGameSceneProps) => (
  <node name={name} size={SCREEN_SIZE}>
    {view ?? <LevelScene world={getRegisteredClassName(world)} />}
    <node name="gameNode">
      {LAYER_NAMES.map((layer) => (
        <node name={layer}>{hasDefenseLine && layer === 'behitUI' && <EnemyWarningLight />}</node>
      ))}
      {children}
    </node>
    <node name="gameUiNode" />
  </node>
);

/** Darkens the areas to the left and right of the field, which are only visible on wide screens. */
export const FieldSideShadows = ({ y = 0 }: { y?: number }) => (
  <node name="edges" y={y}>
    {[-1, 1].map((side) => (
      <Picture image="img/kit/white" color="#000000" size={[800, 1900]} opacity={90} x={775 * side} />
    ))}
  </node>
);

/** A fence across the field. Enemies that pass it have broken through. */
export const Fence = ({ y }: { y: number }) => (
  <node size={[2250, 120]} y={y}>
    <Sprite spriteFrame="img/lv/fence" type={SpriteType.TILED} />
  </node>
);

interface LaneGroundProps {
  name: string;
  groundImagePath: string;
  y?: number;
  /** Y coordinate of the fence. By default, there is no fence. */
  fenceY?: number;
}

/**
 * The ground of a mini-game. `y` is the position of the lower edge of the screen. It is 0 in mini-games whose
 * coordinates start at this edge.
 */
export const LaneGround = ({ name, groundImagePath, y = 0, fenceY }: LaneGroundProps) => (
  <node name={name} y={y}>
    <node size={[2250, 1700]} anchor={[0.5, 0]}>
      <Sprite spriteFrame={groundImagePath} type={SpriteType.TILED} />
      <CoverScreen />
    </node>
    {fenceY !== undefined && <Fence y={fenceY} />}
    <FieldSideShadows y={850} />
  </node>
);

interface LevelOverlayProps extends LevelViewProps {
  /**
   * Text that explains the controls. In the first level of the mini-game, it is displayed until the player uses them.
   */
  hintText?: string;
  /** Text that tells the player how to win. It is displayed at the beginning of every level. */
  goalText?: string;
  /**
   * Distance between the upper edge of the screen and the texts `hintText` and `goalText`, which are displayed at the same
   * position. By default, the texts are between the buttons at the top.
   */
  messageTopMargin?: number;
  /**
   * Y coordinate of `goalText` and `hintText`, relative to the middle of the screen. Use it instead of `messageTopMargin` if
   * the upper edge of the field has to remain visible.
   */
  messageY?: number;
  /**
   * Y coordinate of the hand that demonstrates the controls, relative to the middle of the screen. The hand should be
   * at the object that the player moves.
   */
  tutorialHandY?: number;
  /**
   * Distance between the lower edge of the screen and the hand that demonstrates the controls. Use it instead of
   * `tutorialHandY` if the coordinates of the field start at the lower edge.
   */
  tutorialHandBottomMargin?: number;
}

/**
 * Value of `messageTopMargin` for mini-games that display something else between the buttons at the top. It places the
 * texts below these elements.
 */
export const MESSAGE_TOP_MARGIN_WITH_HEADER = 98;

const MESSAGE_SIZE = [530, 60] as const;
const MessageBar = ({ text, ...node }: NodeFields & { text: string }) => (
  <SlicedPicture image="img/kit/toast" size={MESSAGE_SIZE} {...node}>
    <Caption text={text} fontSize={32} size={[490, 50]} />
  </SlicedPicture>
);

/**
 * The HUD of a mini-game. Only its buttons receive touches, because the player uses the rest of the screen for the
 * controls.
 */
export function LevelOverlay({
  name = 'LevelHud',
  view = <LevelHud />,
  hintText,
  goalText,
  messageTopMargin = 28,
  messageY,
  tutorialHandY,
  tutorialHandBottomMargin = 0,
  children,
}: LevelOverlayProps) {
  const messagePosition = messageY === undefined ? { top: messageTopMargin } : { verticalCenter: messageY };
  const handPosition =
    tutorialHandY === undefined ? { bottom: tutorialHandBottomMargin } : { verticalCenter: tutorialHandY };
  return (
    <node name={name} size={SCREEN_SIZE}>
      {view}
      <node name="bg" size={SCREEN_SIZE}>
        <Widget left={0} right={0} top={0} bottom={0} />
        {children}
        <node name="topUI" size={[750, 130]}>
          <Widget left={0} right={0} top={0} />
          <ScreenMatch />
          <IconButton name="btnpause" image="img/kit/pause" size={[76, 76]} click={{ handler: 'pauseGame' }}>
            <Widget left={20} top={20} />
          </IconButton>
        </node>
        <node size={MESSAGE_SIZE}>
          <Widget horizontalCenter={0} {...messagePosition} />
          <ScreenMatch />
          {goalText !== undefined && <MessageBar name="goal" text={goalText} />}
          {hintText !== undefined && <MessageBar name="hint" text={hintText} active={false} />}
        </node>
        {hintText !== undefined && (
          <node name="hand" size={[750, 100]} active={false}>
            <Widget horizontalCenter={0} {...handPosition} />
            <Picture name="finger" image="img/fx/hand" />
          </node>
        )}
      </node>
    </node>
  );
}

const BUTTON_SIZE = [320, 126] as const;
/** Y coordinate of the replay and continue buttons. They are within reach of the player's thumb. */
const BUTTONS_Y = -330;
const BANNER_Y = 360;
const HERO_Y = 85;

/** Pictures of the victory banner and the defeat banner, in two styles. */
const BANNER_IMAGE_PATHS = {
  sign: ['img/ModeTKnife/title_win', 'img/ModeTKnife/title_lose'],
  ribbon: ['img/common/img_slbt', 'img/common/img_sbbt'],
} as const;

interface LevelEndPopupProps extends LevelViewProps {
  bannerStyle?: keyof typeof BANNER_IMAGE_PATHS;
  /** Reason for the defeat, which is displayed if the fight doesn't provide one. */
  defeatReason?: string;
  /**
   * Name of this screen in analytics reports about ads. If it is set, the player has to watch an ad before a replay.
   */
  replayAdPlacementName?: string;
  defeatedHeroY?: number;
}

/** A large continue button for result screens. */
export const ContinueButton = (button: ButtonProps) => (
  <Button kind="start" size={BUTTON_SIZE} fontSize={44} {...button} />
);

/** The result screen of a mini-game, with buttons for replaying and continuing. */
export const LevelEndPopup = ({
  name = 'LevelResult',
  view = <LevelResult />,
  bannerStyle = 'sign',
  defeatReason,
  replayAdPlacementName,
  defeatedHeroY = HERO_Y,
  children,
}: LevelEndPopupProps) => (
  <Popup name={name} view={view} backdropOpacity={DARK_BACKDROP_OPACITY}>
    <node y={BANNER_Y}>
      <node name="won">
        <VictoryEffects y={HERO_Y - BANNER_Y} />
        <Picture name="winner" image="img/ModeChains/ui/img_sl" size={[500, 375]} y={HERO_Y - BANNER_Y} />
        <Picture image={BANNER_IMAGE_PATHS[bannerStyle][0]} />
      </node>
      <node name="lost">
        <DefeatRays y={defeatedHeroY - BANNER_Y} />
        <Picture image="img/results/beaten" y={defeatedHeroY - BANNER_Y - 15} scale={1.2} />
        <Picture image={BANNER_IMAGE_PATHS[bannerStyle][1]} />
        <Caption name="lostBy" text={defeatReason} fontSize={34} outlineWidth={4} y={-130} size={[640, 50]} />
      </node>
      <Caption name="title" text="恭喜过关" fontSize={56} outlineWidth={5} y={-10} size={[440, 70]} />
    </node>
    {children}
    <node name="ways" size={[700, 200]} y={BUTTONS_Y}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={24} />
      <ContinueButton
        name="btn_playagain"
        text="再次挑战"
        requiredAction={replayAdPlacementName === undefined ? undefined : 'video'}
        viewScene={replayAdPlacementName}
        click={{ handler: 'onBtn', data: 'Replay' }}
      />
      <Button
        name="tryPlayTips"
        kind="blue"
        text="开始主线"
        size={BUTTON_SIZE}
        click={{ handler: 'onBtn', data: 'BackToMain' }}
      >
        <Caption name="tips" fontSize={26} y={96} size={[640, 40]} />
      </Button>
      <Button
        name="btn_adunlock"
        kind="green"
        text="提前解锁"
        requiredAction="video"
        viewScene="ModeUnlock"
        size={BUTTON_SIZE}
        click={{ handler: 'onVideoUnlock' }}
      >
        <Caption
          name="unlockHint"
          fontSize={26}
          y={96}
          size={[BUTTON_SIZE[0] + 60, 40]}
          overflow={Overflow.RESIZE_HEIGHT}
        />
        <Caption name="adcount" fontSize={26} y={-78} size={[200, 36]} useDigitImages />
      </Button>
      <ContinueButton name="btn_next" text="下一关" click={{ handler: 'onBtn', data: 'NextLevel' }} />
    </node>
    <CloseButton x={300} y={560} click={{ handler: 'onBtn', data: 'BackToMain' }} />
  </Popup>
);
