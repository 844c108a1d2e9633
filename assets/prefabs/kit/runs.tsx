import { Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { MessagePanel, NIGHT, Popup, TitleBar } from './boards';
import { Button } from './buttons';
import { Caption } from './Caption';
import { Feast, Solace } from './Feast';
import { Row } from './lists';
import { Picture } from './Picture';

interface RunResultProps {
  name: string;
  view: Children;
  title: string;
  /** Banner and picture. */
  banner: string;
  art: string;
  isWon?: boolean;
  /** Below the rewards. */
  children?: Children;
}

const BUTTON = [280, 100] as const;

/** How a run of the backpack battle has ended, and what it has brought; for the `RunResult` views. */
export const RunEnd = ({ name, view, title, banner, art, isWon = false, children }: RunResultProps) => (
  <Popup name={name} view={view} shade={NIGHT}>
    {isWon ? <Feast winner="art" y={330} /> : <Solace y={330} />}
    <Picture name="art" image={art} y={330} />
    <Picture image={banner} y={540}>
      <Caption text={title} fontSize={56} outline={5} y={-10} size={[440, 70]} />
    </Picture>
    <MessagePanel size={[680, 400]} anchor={[0.5, 1]} y={170}>
      <TitleBar text="获得奖励" size={[360, 84]} />
      <node name="nodeArr0" size={[620, 120]}>
        <Layout type={LayoutType.GRID} resizeMode={ResizeMode.CONTAINER} spacingX={16} spacingY={18} />
      </node>
      {children}
    </MessagePanel>
    <Row gap={30} size={[700, 110]} y={-470}>
      <node name="nodeArr1" size={BUTTON}>
        <node name="none" />
        <Button
          name="video"
          kind="green"
          text="双倍领取"
          size={BUTTON}
          after="video"
          viewScene="BagAdPassReward"
          click={{ handler: 'getReward' }}
        />
        <Button
          name="share"
          kind="green"
          text="双倍领取"
          size={BUTTON}
          after="share"
          viewScene="PassShareReward"
          click={{ handler: 'getReward' }}
        />
      </node>
      <Button kind="start" text="领取" fontSize={42} size={[300, 120]} click={{ handler: 'onClickReward' }} />
    </Row>
  </Popup>
);
