import { Align, Layout, LayoutType, Overflow, ResizeMode } from '#engine';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { M33_Pop_Revive } from '#game/module/ModeChains/view/M33_Pop_Revive';
import { Button, Caption, MessagePanel, Note, Picture, Popup, TitleBar } from '#kit';

const BUTTON = [260, 110] as const;

export default (
  <Popup name="M33_Pop_Revive" view={<M33_Pop_Revive />}>
    <MessagePanel size={[640, 700]} y={20}>
      <TitleBar text="是否复活" size={[440, 92]} />
      <Picture image="img/ModeChains/ui/img_sb" size={[400, 300]}>
        <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.03, 1]} amTime={1} />
      </Picture>
      <Note
        text="复活后把龙按原路径击退一定距离 无敌5秒!"
        fontSize={30}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[520, 80]}
      />
      <Note text="(技术主播从不复活,体面主播随便复活)" fontSize={22} opacity={170} size={[540, 30]} />
      <node size={[560, 130]}>
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={40} />
        <Button name="giveUp" text="返回" kind="blue" size={BUTTON} click={{ handler: 'onClickGiveUp' }} />
        <Button
          name="revive"
          kind="green"
          after="video"
          viewScene="BagAdRevive"
          size={BUTTON}
          click={{ handler: 'onClickRelive' }}
        >
          <Picture name="nodeArr0" image="img/ui/icon_tltq_sx0" size={[44, 44]} x={-94} y={3} />
          <Caption text="复活" fontSize={34} x={22} y={20} size={[170, 46]} />
          <Caption name="labelArr0" text="(3/3)" fontSize={26} x={22} y={-22} />
        </Button>
      </node>
    </MessagePanel>
  </Popup>
);
