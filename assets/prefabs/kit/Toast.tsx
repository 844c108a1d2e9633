import { Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { NormalTips } from '#game/module/alert/NormalTips';
import { Caption } from './Caption';
import { Picture, SlicedPicture } from './Picture';

/** A short message on a dark band, with space for a currency's icon in front of the text. */
export function Toast(node: NodeFields) {
  return (
    <node {...node}>
      <NormalTips label="tipsText" />
      <SlicedPicture name="bg" image="img/kit/toast" size={[320, 76]}>
        <Layout
          type={LayoutType.HORIZONTAL}
          resizeMode={ResizeMode.FIT_CHILDREN}
          paddingLeft={46}
          paddingRight={46}
          paddingTop={16}
          paddingBottom={16}
          spacingX={10}
        />
        <Picture name="icon" size={[48, 48]} active={false} />
        <Caption name="tipsText" text="提示" fontSize={32} />
      </SlicedPicture>
    </node>
  );
}
