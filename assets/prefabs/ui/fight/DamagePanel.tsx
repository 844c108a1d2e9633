import { Layout, LayoutType, ResizeMode } from '#engine';
import { DamagePanel } from '#game/module/fight/ui/DamagePanel';
import { Column, DamageRow, Sliced } from '#kit';

/** Grows to the right of where it is put. */
export default (
  <node name="DamagePanel">
    <DamagePanel content="content" />
    <Sliced name="panel" image="img/kit/shade" size={[398, 84]} anchor={[0, 0.5]}>
      <Layout
        type={LayoutType.VERTICAL}
        resizeMode={ResizeMode.CONTAINER}
        paddingTop={14}
        paddingBottom={14}
      />
      <Column name="content" gap={6} size={[366, 52]} x={199}>
        <DamageRow />
      </Column>
    </Sliced>
  </node>
);
