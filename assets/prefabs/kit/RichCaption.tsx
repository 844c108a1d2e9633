import { Align, RichText } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';

interface RichCaptionProps extends NodeFields {
  text?: string;
  fontSize?: number;
  /** Width at which lines wrap, in pixels. 0 = no limit. */
  maxWidth?: number;
  align?: Align;
}

/** A text that can contain colours and pictures. */
export const RichCaption = ({
  text = '',
  fontSize = 26,
  maxWidth = 0,
  align = Align.CENTER,
  ...node
}: RichCaptionProps) => (
  <node {...node}>
    <RichText string={text} fontSize={fontSize} maxWidth={maxWidth} horizontalAlign={align} />
  </node>
);
