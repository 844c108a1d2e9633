import { Align, Mask } from '#engine';
import { M20_Pop_EquipMergeInfo } from '#game/module/ModeBackpackHero/view/M20_Pop_EquipMergeInfo';
import {
  CloseButton,
  Column,
  PANEL_TEXT_COLOR,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RecessedPanel,
  RichCaption,
  Row,
  TitleBar,
} from '#kit';

const DESCRIPTION_SIZE = [540, 190] as const;

export default (
  <Popup name="M20_Pop_EquipMergeInfo" view={<M20_Pop_EquipMergeInfo />}>
    <Panel name="content" size={[640, 680]}>
      <TitleBar titleNodeName="itemName" size={[440, 92]} y={334} />
      <node name="eq" x={-190} y={140}>
        <Picture image="img/kit/glow" size={[250, 250]} />
        <Picture name="icon" size={[140, 140]} />
        <Row name="gemStones" gap={6} y={-112}>
          {[0, 1, 2, 3].map((slot) => (
            <Picture name={`slot${slot}`} image="img/pack/store" size={[50, 50]}>
              <Picture name="gem" size={[44, 44]} />
            </Picture>
          ))}
        </Row>
      </node>
      <PanelText name="lv" fontSize={28} x={-190} y={244} size={[240, 40]} />
      <Column name="equipSpec1Node" gap={8} anchor={[0.5, 1]} x={110} y={266}>
        <RaisedPanel name="line" size={[370, 62]}>
          <Picture name="icon" size={[42, 42]} x={-148} y={2} />
          <PanelText name="atrname" fontSize={26} align={Align.LEFT} x={-34} y={2} size={[176, 38]} />
          <RichCaption name="val" fontSize={28} align={Align.RIGHT} anchor={[1, 0.5]} x={168} y={2} />
        </RaisedPanel>
      </Column>
      <RecessedPanel name="desc_bg" size={[580, 220]} y={-190}>
        <node name="view" size={DESCRIPTION_SIZE}>
          <Mask />
          <RichCaption
            name="desc"
            color={PANEL_TEXT_COLOR}
            fontSize={26}
            align={Align.LEFT}
            maxWidth={DESCRIPTION_SIZE[0]}
            anchor={[0, 1]}
            x={-DESCRIPTION_SIZE[0] / 2}
            y={DESCRIPTION_SIZE[1] / 2}
          />
        </node>
      </RecessedPanel>
      <CloseButton x={300} y={322} />
    </Panel>
  </Popup>
);
