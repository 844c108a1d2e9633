import { Layout, LayoutType, ResizeMode } from '#engine';
import { DamagePanel } from '#game/module/fight/ui/DamagePanel';
import { Column, DamageStatsRow, SlicedPicture } from '#kit';

/** Damage statistics. The panel extends to the right of the node's position. */
export default (
  <node name="DamagePanel">
    <DamagePanel content="content" />
    <SlicedPicture name="panel" image="img/kit/shade" size={[398, 84]} anchor={[0, 0.5]}>
      <Layout
        type={LayoutType.VERTICAL}
        resizeMode={ResizeMode.FIT_CHILDREN}
        paddingTop={14}
        paddingBottom={14}
      />
      <Column name="content" gap={6} size={[366, 52]} x={199}>
        <DamageStatsRow />
      </Column>
    </SlicedPicture>
  </node>
);
