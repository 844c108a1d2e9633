/*
 * Separates drawing by group: the game camera lists the world groups, and a second camera with
 * depth 1 shows only UI, the group of the loading screen. The loading bar starts with width 0 and
 * is anchored at its left edge, x = -275, so it grows to the right. Its full length of 550 leaves
 * 5 on each side of the 560 frame. The notices and the retry button start inactive, and the retry
 * button covers the progress bar when shown.
 */
import { Camera, Sprite, SpriteType } from '#engine';
import { Launcher } from '#game/launch/Launcher';
import { LoadingBar } from '#game/launch/LoadingBar';
import { Caption, Picture, SCREEN_SIZE, SlicedPicture, TitleScreenBackground } from '#kit';

/**
 * The Launcher gets the logos as a plain list, so their positions matter. The "en" logo is
 * repeated to fill three of the five places.
 */
const LOGO_PATH_PREFIX = 'img/start/logo_';
/**
 * Shared by the two long notice lines, which only differ in text and y. They are 28 apart.
 */
const line = { fontSize: 24, outlineWidth: 2, size: [720, 30] } as const;

/** The only scene of the game. It contains both cameras, and everything that is displayed until the lobby opens. */
export default (
  <node name="Canvas" size={SCREEN_SIZE}>
    <Launcher
      logos={[
        `${LOGO_PATH_PREFIX}tc`,
        `${LOGO_PATH_PREFIX}en`,
        `${LOGO_PATH_PREFIX}en`,
        `${LOGO_PATH_PREFIX}en`,
        `${LOGO_PATH_PREFIX}cn`,
      ]}
    />
    <node name="GameCameraBox">
      <node name="GameCamera">
        <Camera
          visibleGroups={['default', 'Game', 'Role', 'Monsetr', 'Bullet', 'Goods', 'Neutrality', 'Wall']}
        />
      </node>
    </node>
    <node name="UICamera">
      <Camera depth={1} visibleGroups={['UI']} />
    </node>
    <TitleScreenBackground name="scenebg" />
    <node name="loading" group="UI" size={SCREEN_SIZE}>
      <Picture name="quorinlogo" image="img/start/maker" x={-322} y={612} />
      <Picture name="gamelogo" size={[680, 230]} y={436} />
      <SlicedPicture name="progress" image="img/kit/bar_back" size={[560, 38]} y={-506}>
        <LoadingBar barSprite="bar" totalLength={550} />
        <node name="bar" size={[0, 28]} anchor={[0, 0.5]} x={-275}>
          <Sprite spriteFrame="img/kit/bar_yellow" type={SpriteType.SLICED} />
        </node>
      </SlicedPicture>
      <Caption name="progressText" text="%d%" fontSize={26} y={-505} />
      <node name="notices" active={false}>
        <Caption text="健康游戏忠告" fontSize={26} y={-553} />
        <Caption text="抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。" {...line} y={-585} />
        <Caption text="适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。" {...line} y={-613} />
        <Caption name="softRightText" fontSize={16} outlineWidth={2} y={-638} />
        <Caption name="softICPText" fontSize={16} outlineWidth={2} y={-656} />
      </node>
      <SlicedPicture name="retry" image="img/kit/btn_yellow" size={[600, 112]} y={-480} active={false}>
        <Caption name="retryText" y={5} />
      </SlicedPicture>
    </node>
  </node>
);
