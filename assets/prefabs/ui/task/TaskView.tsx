/*
 * Builds the task popup with its three tabs, a scrolling list and a progress bar with five reward
 * boxes. The list contains a single task row, and its buttons target that row by the name "task".
 * Each box likewise targets itself by its numbered name, so a tap is tied to the box it came from.
 * Marks for collected rewards, glows, video buttons and goods previews start inactive.
 */
import { Align, Button as Tap } from '#engine';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { TaskItem } from '#game/module/task/TaskItem';
import { TaskRewardBox } from '#game/module/task/TaskRewardBox';
import { TaskView } from '#game/module/task/TaskView';
import {
  Button,
  Caption,
  CloseButton,
  ColoredProgressBar,
  PageTabs,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RewardSlot,
  Row,
  ScrollArea,
  SlicedPicture,
} from '#kit';

const TAB_TITLES = ['每日任务', '每周任务', '成就'];
/**
 * Also determines where the boxes stand, so changing it moves them along with the end of the bar.
 */
const PROGRESS_BAR_WIDTH = 560;
/**
 * The width of 620 fits into the scroll area's 630.
 */
const TASK_ROW_SIZE = [620, 130] as const;

/**
 * Boxes stand at each fifth of the bar, and the -10 matches the bar's own offset. Index 0 gives
 * 560 * (0.2 - 0.5) - 10 = -178, and index 4 gives 270, which is exactly the bar's right end. The
 * divisor 5 must equal the number of boxes. The name and both event targets use the same index and
 * must stay in step.
 */
const Box = ({ index }: { index: number }) => (
  <node name={`boxes${index}`} size={[90, 110]} x={PROGRESS_BAR_WIDTH * ((index + 1) / 5 - 0.5) - 10} y={10}>
    <TaskRewardBox />
    <Picture name="glow" image="img/kit/glow" size={[150, 150]} active={false} />
    <Picture image="img/ModeBackpackHero/boxicon_01" size={[78, 78]}>
      <Tap clickEvents={[{ handler: 'onClickBox', target: `boxes${index}` }]} />
    </Picture>
    <Caption name="num" fontSize={22} y={-46} />
    <Picture name="btnVideo" image="img/ui/icon_ads" size={[56, 56]} x={26} y={26} active={false}>
      <VideoButton clickEvents={[{ handler: 'onClickGetVideo', target: `boxes${index}` }]} />
    </Picture>
    <Picture name="isGet" image="img/kit/passed" size={[84, 84]} active={false} />
    <Row name="goods" gap={4} y={92} active={false}>
      <RewardSlot size={[72, 72]} />
    </Row>
  </node>
);

/**
 * In a task row, the claim button, the go button and the "isGet" mark share x = 215, so they cover
 * each other when shown together. The scroll area reaches up to y = 195 and the box section down
 * to 205, so making either one taller uses up the gap of 10.
 */
export default (
  <Popup name="TaskView" view={<TaskView />}>
    <Panel title="任务" size={[700, 1120]}>
      <PageTabs tabTitles={TAB_TITLES} handler="onClickTab" first={1} y={440} />
      <ScrollArea name="scroll" size={[630, 730]} columnGap={10} y={-170}>
        <RaisedPanel name="task" size={TASK_ROW_SIZE}>
          <TaskItem />
          <Picture name="frame" size={[90, 90]} x={-250} y={3}>
            <Picture name="icon" size={[72, 72]} y={3} />
            <Caption name="count" fontSize={22} align={Align.RIGHT} anchor={[1, 0.5]} x={40} y={-30} />
          </Picture>
          <PanelText name="desc" fontSize={26} align={Align.LEFT} x={-36} y={26} size={[310, 40]} />
          <ColoredProgressBar name="bar" fillColor="green" size={[300, 34]} x={-40} y={-24}>
            <Caption name="progress" fontSize={20} />
          </ColoredProgressBar>
          <Button
            name="btnGet"
            text="领取"
            size={[150, 74]}
            x={215}
            y={3}
            click={{ handler: 'onGet', target: 'task' }}
          />
          <Button
            name="btnGoto"
            kind="blue"
            text="前往"
            size={[150, 74]}
            x={215}
            y={3}
            click={{ handler: 'onGoto', target: 'task' }}
          />
          <Picture name="isGet" image="img/kit/passed" size={[110, 110]} x={215} active={false} />
        </RaisedPanel>
      </ScrollArea>
      <node name="periodPart" size={[640, 190]} y={300}>
        <SlicedPicture image="img/kit/well" size={[650, 180]} />
        <ColoredProgressBar name="boxBar" size={[PROGRESS_BAR_WIDTH, 26]} x={-10} y={-6} />
        {[0, 1, 2, 3, 4].map((index) => (
          <Box index={index} />
        ))}
        <Caption name="boxTotalNum" fontSize={30} x={-PROGRESS_BAR_WIDTH / 2} y={34} />
        <Caption name="refreshTime" fontSize={22} y={-74} />
      </node>
      <CloseButton x={330} y={544} />
    </Panel>
  </Popup>
);
