import { Align, BlockInput, Mask, Overflow, Skeleton, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { Commonguide } from '#game/module/guides/Commonguide';
import { GuideFrame } from '#game/module/guides/GuideFrame';
import { GuideHand } from '#game/module/guides/GuideHand';
import { Button, Card, DUSK, Note, Picture, SCREEN, Sliced } from '#kit';

/** Wider than any screen: the hole moves about in it. */
const DARK = [5000, 5000] as const;
const SHADE = 125;

const Skip = ({ children, ...node }: NodeFields & { children?: Children }) => (
  <Button kind="blue" text="跳过引导" fontSize={24} size={[150, 60]} click={{ handler: 'skip' }} {...node}>
    {children}
  </Button>
);

const fullScreen = <Widget left={0} right={0} top={0} bottom={0} />;

export default (
  <node name="Commonguide" size={SCREEN}>
    <Commonguide />
    <node name="frame" size={SCREEN} active={false}>
      {fullScreen}
      <GuideFrame />
      <node name="hole" size={SCREEN}>
        <Mask inverted />
        <Picture image="img/kit/white" color={DUSK} size={DARK} opacity={SHADE} />
      </node>
      <Sliced name="rim" image="img/kit/focus" size={SCREEN} />
      <node name="block" size={SCREEN}>
        <BlockInput />
      </node>
    </node>
    <Picture name="mask" image="img/kit/white" color={DUSK} size={SCREEN} opacity={SHADE} active={false}>
      {fullScreen}
    </Picture>
    <node name="fullbutton" size={SCREEN} active={false}>
      {fullScreen}
    </node>
    {/* It hangs from a little above its place: the pack's figures end there. */}
    <Card name="box" size={[640, 186]} anchor={[0.5, 0.66]} active={false}>
      <Picture image="img/kit/guide" size={[112, 112]} x={-255} y={-30} />
      <Note
        name="desc"
        fontSize={30}
        align={Align.LEFT}
        overflow={Overflow.SHRINK}
        size={[484, 104]}
        x={56}
        y={-8}
      />
      <Note name="goOn" text="点击空白继续" fontSize={22} opacity={170} x={-30} y={-90} />
      {/* Outside it would cover what the text leaves free. */}
      <Skip name="skips1" size={[150, 52]} x={230} y={-88} />
    </Card>
    <node name="hand" size={[120, 120]} opacity={0}>
      <GuideHand />
      {/* Its fingertip touches what it points at. */}
      <node x={-20} y={-112}>
        <Skeleton skeletonData="bones/ui/hand" defaultAnimation="idle" />
      </node>
    </node>
    {/* Between the lobby's counters and its pages. */}
    <Skip name="skips0" size={[150, 52]}>
      <Widget right={12} top={60} />
      <ScreenMatch />
    </Skip>
  </node>
);
