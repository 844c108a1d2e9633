import { Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { DARK_BACKDROP_OPACITY, MessagePanel, Popup, TitleBar } from './boards';
import { Button } from './buttons';
import { Caption } from './Caption';
import { Row } from './lists';
import { Picture } from './Picture';
import { DefeatRays, VictoryEffects } from './ResultEffects';

interface RunEndPopupProps {
  name: string;
  view: Children;
  title: string;
  /** Path of the picture behind the title. */
  bannerImagePath: string;
  /** Path of the large picture above the rewards. */
  image: string;
  isWon?: boolean;
  /** Additional elements below the rewards. */
  children?: Children;
}

const BUTTON_SIZE = [280, 100] as const;

/** The result screen of a backpack battle, with the rewards. The view has to be a `RunResultPopup`. */
export const RunEndPopup = ({
  name,
  view,
  title,
  bannerImagePath,
  image,
  isWon = false,
  children,
}: RunEndPopupProps) => (
  <Popup name={name} view={view} backdropOpacity={DARK_BACKDROP_OPACITY}>
    {isWon ? <VictoryEffects winner="art" y={330} /> : <DefeatRays y={330} />}
    <Picture name="art" image={image} y={330} />
    <Picture image={bannerImagePath} y={540}>
      <Caption text={title} fontSize={56} outlineWidth={5} y={-10} size={[440, 70]} />
    </Picture>
    <MessagePanel size={[680, 400]} anchor={[0.5, 1]} y={170}>
      <TitleBar text="获得奖励" size={[360, 84]} />
      <node name="nodeArr0" size={[620, 120]}>
        <Layout type={LayoutType.GRID} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={16} spacingY={18} />
      </node>
      {children}
    </MessagePanel>
    <Row gap={30} size={[700, 110]} y={-470}>
      <node name="nodeArr1" size={BUTTON_SIZE}>
        <node name="none" />
        <Button
          name="video"
          kind="green"
          text="双倍领取"
          size={BUTTON_SIZE}
          requiredAction="video"
          viewScene="BagAdPassReward"
          click={{ handler: 'getReward' }}
        />
        <Button
          name="share"
          kind="green"
          text="双倍领取"
          size={BUTTON_SIZE}
          requiredAction="share"
          viewScene="PassShareReward"
          click={{ handler: 'getReward' }}
        />
      </node>
      <Button kind="start" text="领取" fontSize={42} size={[300, 120]} click={{ handler: 'onClickReward' }} />
    </Row>
  </Popup>
);
