import { Button, Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { UIBuffLayout } from '#game/module/fight/buff/view/UIBuffLayout';
import { Picture, Sliced } from './Picture';

const PADDING = 6;

interface Props extends NodeFields {
  /** Of the icons. */
  itemScale?: number;
  /** Picture of its plate. By itself it lets enemies be seen below. */
  plate?: string;
}

/** The hero's buffs, in rows from the left; a tap on them explains them. */
export const BuffStrip = ({
  name = 'buffStrip',
  size = [300, 0],
  itemScale = 1,
  plate = 'img/kit/mat',
  ...node
}: Props) => (
  <node name={name} size={size} {...node}>
    <UIBuffLayout itemScale={itemScale} />
    <Sliced name="content" image={plate} size={[size[0], 0]} anchor={[0, 1]} x={-size[0] / 2} active={false}>
      <Button clickEvents={[{ handler: 'onClickShowBuffView', target: name }]} zoomScale={1} isStrict />
      <Layout
        type={LayoutType.GRID}
        resizeMode={ResizeMode.CONTAINER}
        spacingX={2}
        spacingY={2}
        paddingLeft={PADDING}
        paddingRight={PADDING}
        paddingTop={PADDING}
        paddingBottom={PADDING}
      />
      <Picture size={[90, 90]} scale={0} />
    </Sliced>
  </node>
);
