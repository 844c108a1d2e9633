import { Align, Mask, Overflow, Skeleton, TouchBlocker, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { Commonguide } from '#game/module/guides/Commonguide';
import { GuideFrame } from '#game/module/guides/GuideFrame';
import { GuideHand } from '#game/module/guides/GuideHand';
import {
  Button,
  DARK_BACKDROP_COLOR,
  PanelText,
  Picture,
  RaisedPanel,
  SCREEN_SIZE,
  SlicedPicture,
} from '#kit';

/**
 * Size of the dark layer around the highlighted area. It is larger than any screen, because the highlighted area can be
 * anywhere on the screen.
 */
const DARK_OVERLAY_SIZE = [5000, 5000] as const;
const DARK_OVERLAY_OPACITY = 125;

const SkipButton = ({ children, ...node }: NodeFields & { children?: Children }) => (
  <Button kind="blue" text="跳过引导" fontSize={24} size={[150, 60]} click={{ handler: 'skip' }} {...node}>
    {children}
  </Button>
);

const fullScreenWidget = <Widget left={0} right={0} top={0} bottom={0} />;

export default (
  <node name="Commonguide" size={SCREEN_SIZE}>
    <Commonguide />
    <node name="frame" size={SCREEN_SIZE} active={false}>
      {fullScreenWidget}
      <GuideFrame />
      <node name="hole" size={SCREEN_SIZE}>
        <Mask inverted />
        <Picture
          image="img/kit/white"
          color={DARK_BACKDROP_COLOR}
          size={DARK_OVERLAY_SIZE}
          opacity={DARK_OVERLAY_OPACITY}
        />
      </node>
      <SlicedPicture name="rim" image="img/kit/focus" size={SCREEN_SIZE} />
      <node name="block" size={SCREEN_SIZE}>
        <TouchBlocker />
      </node>
    </node>
    <Picture
      name="mask"
      image="img/kit/white"
      color={DARK_BACKDROP_COLOR}
      size={SCREEN_SIZE}
      opacity={DARK_OVERLAY_OPACITY}
      active={false}
    >
      {fullScreenWidget}
    </Picture>
    <node name="fullbutton" size={SCREEN_SIZE} active={false}>
      {fullScreenWidget}
    </node>
    {/* The box extends mostly downwards, so that it doesn't cover the numbers of the backpack above it. */}
    <RaisedPanel name="box" size={[640, 186]} anchor={[0.5, 0.66]} active={false}>
      <Picture image="img/kit/guide" size={[112, 112]} x={-255} y={-30} />
      <PanelText
        name="desc"
        fontSize={30}
        align={Align.LEFT}
        overflow={Overflow.SHRINK}
        size={[484, 104]}
        x={56}
        y={-8}
      />
      <PanelText name="goOn" text="点击空白继续" fontSize={22} opacity={170} x={-30} y={-90} />
      {/* The button is inside the box. Next to the box, it would cover the free area. */}
      <SkipButton name="skips1" size={[150, 52]} x={230} y={-88} />
    </RaisedPanel>
    <node name="hand" size={[120, 120]} opacity={0}>
      <GuideHand />
      {/* The offset places the fingertip on the target. */}
      <node x={-20} y={-112}>
        <Skeleton skeletonData="bones/ui/hand" defaultAnimation="idle" />
      </node>
    </node>
    {/* This button is between the lobby's counters and its pages. */}
    <SkipButton name="skips0" size={[150, 52]}>
      <Widget right={12} top={60} />
      <ScreenMatch />
    </SkipButton>
  </node>
);
