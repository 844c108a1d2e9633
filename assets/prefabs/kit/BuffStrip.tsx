import { Button, Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { UIBuffLayout } from '#game/module/fight/buff/view/UIBuffLayout';
import { Picture, SlicedPicture } from './Picture';

const BUFF_STRIP_PADDING = 6;

interface BuffStripProps extends NodeFields {
  /** Scale of the icons. */
  itemScale?: number;
  /** Path of the background picture. The default picture is transparent, so that enemies behind it remain visible. */
  backgroundImagePath?: string;
}

/** Icons of the hero's buffs, in rows that start on the left. Tapping the icons opens an explanation. */
export const BuffStrip = ({
  name = 'buffStrip',
  size = [300, 0],
  itemScale = 1,
  backgroundImagePath = 'img/kit/mat',
  ...node
}: BuffStripProps) => (
  <node name={name} size={size} {...node}>
    <UIBuffLayout itemScale={itemScale} />
    <SlicedPicture
      name="content"
      image={backgroundImagePath}
      size={[size[0], 0]}
      anchor={[0, 1]}
      x={-size[0] / 2}
      active={false}
    >
      <Button
        clickEvents={[{ handler: 'onClickShowBuffView', target: name }]}
        zoomScale={1}
        requiresShortTap
      />
      <Layout
        type={LayoutType.GRID}
        resizeMode={ResizeMode.FIT_CHILDREN}
        spacingX={2}
        spacingY={2}
        paddingLeft={BUFF_STRIP_PADDING}
        paddingRight={BUFF_STRIP_PADDING}
        paddingTop={BUFF_STRIP_PADDING}
        paddingBottom={BUFF_STRIP_PADDING}
      />
      <Picture size={[90, 90]} scale={0} />
    </SlicedPicture>
  </node>
);
