import { Align, Skeleton, Button as Tap } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_RoleHelp } from '#game/module/lobby/heroes/M20_Pop_RoleHelp';
import {
  AttributeRow,
  Caption,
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
  SlicedPicture,
  WrappingGrid,
} from '#kit';

const ATTRIBUTE_ROW_SIZE = [300, 56] as const;

export default (
  <Popup name="M20_Pop_RoleHelp" view={<M20_Pop_RoleHelp UItype={GameSeting.TweenType.Not} />}>
    <Panel title="支援" size={[690, 960]}>
      {[0, 1].map((i) => (
        <RecessedPanel name={`slots${i}`} size={[300, 230]} x={310 * i - 155} y={290}>
          <Tap zoomScale={0.95} />
          <PanelText name="text" fontSize={24} size={[260, 90]} />
          <node name="figure" y={-92} scale={0.7}>
            <Skeleton />
          </node>
        </RecessedPanel>
      ))}
      <WrappingGrid name="attributes" gap={10} size={[610, 60]} anchor={[0.5, 1]} y={160}>
        <AttributeRow size={ATTRIBUTE_ROW_SIZE} />
      </WrappingGrid>
      <Column name="talents" gap={8} anchor={[0.5, 1]} y={26}>
        <RaisedPanel name="talent" size={[610, 64]}>
          <Picture name="icon" size={[50, 50]} x={-268} y={2} />
          <RichCaption
            name="desc"
            color={PANEL_TEXT_COLOR}
            fontSize={22}
            align={Align.LEFT}
            maxWidth={520}
            anchor={[0, 0.5]}
            x={-228}
            y={2}
          />
        </RaisedPanel>
      </Column>
      <WrappingGrid name="candidates" gap={16} size={[610, 180]} anchor={[0.5, 1]} y={-140}>
        <node name="candidate" size={[140, 170]}>
          <Tap zoomScale={0.95} />
          <Picture name="ground" size={[140, 170]} />
          <node name="figure" y={-62} scale={0.46}>
            <Skeleton />
          </node>
          <Picture name="tag" size={[48, 32]} x={-42} y={64} />
          <SlicedPicture name="mask" image="img/kit/shade" size={[140, 170]}>
            <Caption text="已出战" fontSize={26} size={[126, 40]} />
          </SlicedPicture>
        </node>
      </WrappingGrid>
      <CloseButton x={325} y={460} />
    </Panel>
  </Popup>
);
