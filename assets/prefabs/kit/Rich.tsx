import { Align, RichText } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';

interface RichProps extends NodeFields {
  text?: string;
  fontSize?: number;
  /** Longer lines wrap. */
  maxWidth?: number;
  align?: Align;
}

/** A text with colours and pictures in it; code fills it through its `text`. */
export const Rich = ({
  text = '',
  fontSize = 26,
  maxWidth = 0,
  align = Align.CENTER,
  ...node
}: RichProps) => (
  <node {...node}>
    <RichText string={text} fontSize={fontSize} maxWidth={maxWidth} horizontalAlign={align} />
  </node>
);
