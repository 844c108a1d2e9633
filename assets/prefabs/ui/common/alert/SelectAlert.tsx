import { Layout, LayoutType, ResizeMode } from '#engine';
import { SelectAlert } from '#game/module/alert/SelectAlert';
import { Button, Checkbox, MessagePanel, Picture, Popup, RichCaption, SlicedPicture, TitleBar } from '#kit';

/** The game's standard confirmation pop-up, with buttons to confirm and cancel. */
export default (
  <Popup name="SelectAlert" view={<SelectAlert />}>
    {/* The panel extends upwards, so that the box at its lower end keeps its position. */}
    <MessagePanel name="content" size={[620, 400]} anchor={[0.5, 0]} y={-250}>
      <TitleBar text="提 示" titleNodeName="wayDesc" />
      {/* The box is dark enough for the white text of the message. */}
      <SlicedPicture name="box" image="img/kit/question" size={[548, 240]}>
        <Layout
          type={LayoutType.VERTICAL}
          resizeMode={ResizeMode.FIT_CHILDREN}
          spacingY={20}
          paddingTop={100}
          paddingBottom={100}
          affectedByScale
        />
        <Picture name="icon" size={[60, 60]} active={false} />
        <RichCaption name="reasonDesc" fontSize={30} maxWidth={490} />
      </SlicedPicture>
      <node size={[548, 84]}>
        <Button
          name="btn_cancel"
          kind="blue"
          text="取 消"
          textNodeName="cancelText"
          x={-135}
          click={{ handler: 'onCancel' }}
        />
        <Button
          name="btn_coutinue"
          text="确 认"
          textNodeName="confirmText"
          x={135}
          click={{ handler: 'onConfirm' }}
        >
          <Picture name="videoIcon" image="img/ui/icon_ads" size={[52, 52]} x={92} y={36} active={false} />
        </Button>
      </node>
    </MessagePanel>
    <Checkbox name="ToggleBox" text="今日不再弹出" y={-300} active={false} check={{ handler: 'onToggle' }} />
  </Popup>
);
