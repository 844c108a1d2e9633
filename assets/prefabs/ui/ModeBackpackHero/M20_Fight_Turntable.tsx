import { M20_Fight_Turntable } from '#game/module/ModeBackpackHero/view/M20_Fight_Turntable';
import { Button, Caption, PANEL_TEXT_COLOR, Picture, Popup, RichCaption, Row, TitleBar } from '#kit';

const BUTTON_SIZE = [260, 96] as const;
const CARD_SIZE = [168, 256] as const;

export default (
  <Popup name="M20_Fight_Turntable" view={<M20_Fight_Turntable />}>
    <TitleBar text="贪婪转盘" size={[440, 96]} y={570} />
    <node name="wheel" y={230}>
      <node name="nodeArr0">
        <Picture
          name="sector"
          image="img/ModeBackpackHero/turntable/img_zp_sy1"
          size={[260, 260]}
          anchor={[0.5, 0]}
        >
          <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[86, 86]} y={162} />
          <Picture name="icon" size={[70, 70]} y={163} />
          <Picture name="tag" image="img/ModeBackpackHero/role/c" size={[45, 30]} y={212} />
          <Caption name="name" fontSize={20} y={104} size={[110, 28]} />
          <Picture name="lock" image="img/kit/check_tick" size={[84, 74]} y={160} />
        </Picture>
      </node>
      <Picture
        name="nodeArr2"
        image="img/ModeBackpackHero/turntable/img_zp_light"
        size={[260, 260]}
        anchor={[0.5, 0]}
      />
      <Picture
        name="nodeArr1"
        image="img/ModeBackpackHero/turntable/img_zp_hand"
        size={[70, 150]}
        anchor={[0.5, 0.2]}
      />
      <Picture image="img/kit/round" size={[96, 96]}>
        <Caption name="labelArr0" text="1" fontSize={44} useDigitImages />
      </Picture>
      <node name="tBox" />
    </node>
    <Row name="nodeArr3" gap={8} size={[700, 256]} y={-260}>
      <Picture name="card" image="img/ModeBackpackHero/bg_buff_01" size={CARD_SIZE}>
        <Picture name="tag" image="img/ModeBackpackHero/role/c" size={[54, 36]} x={-52} y={108} />
        <Caption name="title" fontSize={20} x={20} y={108} size={[90, 28]} />
        <node name="reward" y={48}>
          <Picture name="bg" image="img/ModeBackpackHero/bg_icon_01" size={[80, 80]} />
          <Picture name="icon" size={[68, 68]} />
        </node>
        <Caption name="name" fontSize={24} y={-14} size={[150, 32]} />
        <RichCaption name="desc" color={PANEL_TEXT_COLOR} fontSize={20} maxWidth={146} y={-66} />
      </Picture>
    </Row>
    <node name="nodeArr4" y={-480}>
      <Button name="free" text="开始" size={BUTTON_SIZE} click={{ handler: 'toDraw' }} />
      <Button
        name="video"
        kind="green"
        text="再转一次"
        size={BUTTON_SIZE}
        requiredAction="video"
        viewScene="BagAdTurntable"
        click={{ handler: 'toDraw', data: '1' }}
      />
    </node>
    <Caption name="labelArr1" text="点击空白继续" fontSize={28} y={-570} />
  </Popup>
);
