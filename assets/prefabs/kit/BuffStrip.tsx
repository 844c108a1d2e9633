import { Button, Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { UIBuffLayout } from '#game/module/fight/buff/view/UIBuffLayout';
import { Picture } from './Picture';

/** The hero's buffs on a fight's screen, in rows from the upper left; a tap on them explains them. */
export const BuffStrip = ({ name = 'buffStrip', size = [300, 100], ...node }: NodeFields) => (
  <node name={name} size={size} {...node}>
    <UIBuffLayout />
    <node name="content" size={[size[0], 0]} anchor={[0.5, 1]} y={size[1] / 2}>
      <Button clickEvents={[{ handler: 'onClickShowBuffView', target: name }]} zoomScale={1} />
      <Layout
        type={LayoutType.GRID}
        resizeMode={ResizeMode.CONTAINER}
        affectedByScale
        spacingX={4}
        spacingY={4}
      />
      <Picture size={[90, 90]} scale={0} />
    </node>
  </node>
);
