import { Align, Layout, LayoutType, ResizeMode, RichText } from '#engine';
import { SelectAlert } from '#game/module/alert/SelectAlert';
import { Button, CheckBox, Inner, Panel, Picture, Popup } from '#kit';

/** The game's question: confirm or cancel. */
export default (
  <Popup name="SelectAlert" view={<SelectAlert />}>
    <Panel name="content" size={[620, 580]} title="提 示" titleName="wayDesc">
      <Inner color="#e8bd8c" size={[548, 350]} y={40} />
      <node name="box" y={40} size={[500, 240]}>
        <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.CONTAINER} spacingY={44} />
        <Picture name="icon" size={[60, 60]} active={false} />
        <node name="reasonDesc">
          <RichText fontSize={30} maxWidth={500} horizontalAlign={Align.CENTER} />
        </node>
      </node>
      <Button
        name="btn_cancel"
        kind="blue"
        text="取 消"
        textName="cancelText"
        x={-135}
        y={-200}
        click={{ handler: 'onCancel' }}
      />
      <Button
        name="btn_coutinue"
        text="确 认"
        textName="confirmText"
        x={135}
        y={-200}
        click={{ handler: 'onConfirm' }}
      >
        <Picture name="videoIcon" image="img/ui/icon_ads" size={[52, 52]} x={92} y={36} active={false} />
      </Button>
    </Panel>
    <CheckBox
      name="ToggleBox"
      text="今日不再弹出"
      x={-90}
      y={-340}
      active={false}
      check={{ handler: 'onToggle' }}
    />
  </Popup>
);
