import { Layout, LayoutType, ResizeMode } from '#engine';
import { M33_Pop_GameEnd } from '#game/module/ModeChains/view/M33_Pop_GameEnd';
import {
  Button,
  Caption,
  ColoredProgressBar,
  DARK_BACKDROP_OPACITY,
  DefeatRays,
  IconButton,
  MessagePanel,
  PanelText,
  Picture,
  Popup,
  RarityGlow,
  RewardSlot,
  StartButton,
  TitleBar,
  VictoryEffects,
} from '#kit';

const START_BUTTON_PROPS = { icon: 'img/icon/c1', cost: '-2', size: [330, 134] } as const;

export default (
  <Popup name="M33_Pop_GameEnd" view={<M33_Pop_GameEnd />} backdropOpacity={DARK_BACKDROP_OPACITY}>
    <DefeatRays y={330} />
    <VictoryEffects winner="imgArr1" y={330} />
    <Picture name="imgArr1" image="img/ModeChains/ui/img_sl" y={330} />
    <Picture name="imgArr0" image="img/common/img_slbt" y={540}>
      <Caption name="labelArr0" text="恭喜过关" fontSize={56} outlineWidth={5} y={-10} size={[440, 70]} />
    </Picture>
    <MessagePanel size={[680, 500]} anchor={[0.5, 1]} y={170}>
      <TitleBar text="获得奖励" size={[360, 84]} titleNodeName="caption" />
      <node name="rewards" size={[610, 240]}>
        <RewardSlot name="slot" fragmentIconNodeName="fragments">
          <RarityGlow size={[190, 190]} zIndex={-1} />
        </RewardSlot>
      </node>
      <node name="progress" size={[560, 90]}>
        <PanelText text="关卡进度" fontSize={28} y={30} />
        <ColoredProgressBar name="progressBar" size={[560, 44]} y={-16}>
          <Caption name="num" text="0%" fontSize={28} useDigitImages />
          <Picture name="quarry" image="img/ModeChains/ui/quarry" x={264} y={14} />
        </ColoredProgressBar>
      </node>
    </MessagePanel>
    <node name="buttons" size={[700, 150]} y={-412}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={24} />
      <Button
        name="btn_Share"
        kind="blue"
        requiredAction="share"
        text="炫耀一下"
        textNodeName="Label"
        size={[260, 100]}
      />
      <StartButton
        name="btn_playagain"
        text="再次挑战"
        costNodeName="labelArr1"
        click={{ handler: 'onBtn', data: 'Replay' }}
        {...START_BUTTON_PROPS}
      />
      <StartButton
        name="btn_next"
        text="下一关"
        costNodeName="labelArr2"
        click={{ handler: 'onBtn', data: 'NextLevel' }}
        {...START_BUTTON_PROPS}
      />
    </node>
    <Button text="返回主页" kind="blue" y={-548} click={{ handler: 'onBtn', data: 'BackToMain' }} />
    <IconButton
      name="damage"
      image="img/kit/tab_fight"
      size={[76, 76]}
      x={300}
      y={-548}
      click={{ handler: 'onClickDamagePanel' }}
    />
  </Popup>
);
