import { M20_Pop_GetGrid } from '#game/module/ModeBackpackHero/view/M20_Pop_GetGrid';
import {
  Button,
  Caption,
  CloseButton,
  Panel,
  Picture,
  Popup,
  RichCaption,
  SlicedPicture,
  TitleBar,
} from '#kit';

/**
 * Items that add cells to the backpack. Each entry contains the id of the shape, and the id of the item whose picture
 * shows this shape.
 */
const SHAPE_IDS_AND_ITEM_IDS = [
  [1, 20000],
  [21, 20001],
  [22, 20002],
  [31, 20003],
  [32, 20004],
  [33, 20005],
  [34, 20006],
  [35, 20007],
  [36, 20008],
];

export default (
  <Popup name="M20_Pop_GetGrid" view={<M20_Pop_GetGrid />}>
    <node name="content" size={[620, 640]}>
      <Panel size={[620, 640]}>
        <TitleBar titleNodeName="labelArr0" text="额外背包格子" size={[460, 92]} y={314} />
        <Picture image="img/kit/glow" size={[380, 380]} y={70} />
        <node name="nodeArr0" y={70} scale={0.85}>
          {SHAPE_IDS_AND_ITEM_IDS.map(([shape, piece]) => (
            <Picture name={String(shape)} image={`img/prop/${piece}`} active={false} />
          ))}
        </node>
        <Picture name="img" y={70} />
        <Button
          name="nodeArr1"
          kind="green"
          requiredAction="video"
          size={[280, 100]}
          y={-230}
          click={{ handler: 'onClickReward' }}
        >
          <Caption text="获得" fontSize={36} x={20} y={4} size={[180, 50]} />
        </Button>
        <CloseButton x={290} y={300} />
      </Panel>
      <SlicedPicture image="img/kit/well" size={[540, 84]} y={-122} />
      <RichCaption name="Label_tips" fontSize={28} maxWidth={510} y={-122} />
    </node>
  </Popup>
);
