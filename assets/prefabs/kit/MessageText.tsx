import { Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { PANEL_TEXT_COLOR } from './Caption';
import { RichCaption } from './RichCaption';

interface MessageTextProps extends NodeFields {
  /** Space above and below the text. */
  verticalMargin?: number;
}

/** Wrapped text for a pop-up with a light background. `name` is the name of the text's node. */
export const MessageText = ({ name, verticalMargin = 56 }: MessageTextProps) => (
  <node size={[500, 150]}>
    <Layout
      type={LayoutType.VERTICAL}
      resizeMode={ResizeMode.FIT_CHILDREN}
      paddingTop={verticalMargin}
      paddingBottom={verticalMargin}
    />
    <RichCaption name={name} color={PANEL_TEXT_COLOR} fontSize={30} maxWidth={500} />
  </node>
);
