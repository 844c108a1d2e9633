import { M20_Pop_GemInfo } from '#game/module/ModeBackpackHero/view/M20_Pop_GemInfo';
import { CloseButton, PANEL_TEXT_COLOR, Panel, Picture, Popup, RichCaption, TitleBar } from '#kit';

export default (
  <Popup name="M20_Pop_GemInfo" view={<M20_Pop_GemInfo />}>
    <Panel name="content" size={[580, 470]}>
      <Picture image="img/kit/glow" size={[260, 260]} y={66} />
      <Picture name="equip_icon" size={[150, 150]} y={66} />
      <RichCaption name="desc" color={PANEL_TEXT_COLOR} fontSize={30} maxWidth={500} y={-110} />
      <TitleBar titleNodeName="Label_title" size={[440, 92]} y={229} />
      <CloseButton x={270} y={216} />
    </Panel>
  </Popup>
);
