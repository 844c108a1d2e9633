import { Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { BROWN } from './Caption';
import { Rich } from './Rich';

interface MessageProps extends NodeFields {
  /** Room above and below the text. */
  margin?: number;
}

/** What a pop-up says, on paper and wrapped; `name` is that of the text. */
export const Message = ({ name, margin = 56 }: MessageProps) => (
  <node size={[500, 150]}>
    <Layout
      type={LayoutType.VERTICAL}
      resizeMode={ResizeMode.CONTAINER}
      paddingTop={margin}
      paddingBottom={margin}
    />
    <Rich name={name} color={BROWN} fontSize={30} maxWidth={500} />
  </node>
);
