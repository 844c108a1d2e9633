import { Button, Layout, LayoutType } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { UIBuffLayout } from '#game/module/fight/buff/view/UIBuffLayout';
import { Picture } from './Picture';

/** The hero's buffs on a fight's screen, in rows from the left; a tap explains them. */
export const BuffStrip = ({ name = 'buffStrip', size = [300, 100], ...node }: NodeFields) => (
  <node name={name} size={size} {...node}>
    <UIBuffLayout />
    <Button clickEvents={[{ handler: 'onClickShowBuffView', target: name }]} zoomScale={1} />
    <node name="content" size={size}>
      <Layout type={LayoutType.GRID} affectedByScale spacingX={4} spacingY={4} />
      <Picture size={[90, 90]} scale={0} />
    </node>
  </node>
);
