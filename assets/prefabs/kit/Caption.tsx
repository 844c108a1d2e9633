import { Align, Label, LabelOutline, Overflow, VerticalAlign } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';

/** Colour of outlines and of the darkest text. */
export const OUTLINE_COLOR = '#2b1a40';
/** Colour of text on the light background of panels. */
export const PANEL_TEXT_COLOR = '#6b4226';

export interface CaptionProps extends NodeFields {
  text?: string;
  fontSize?: number;
  /** Width of the text's outline. 0 = no outline. */
  outlineWidth?: number;
  align?: Align;
  verticalAlign?: VerticalAlign;
  /**
   * What happens if the text is too long for the node. By default, the text shrinks to fit. With `RESIZE_HEIGHT`, it
   * wraps and the node becomes taller.
   */
  overflow?: Overflow;
  /**
   * Whether the text is a number that changes often. The label then uses prepared pictures of the digits, which is
   * faster.
   */
  useDigitImages?: boolean;
  /** Which pictures are used for the digits: `hit_` or `crit_`. By default, the digits are white. */
  digitImageSet?: string;
}

/** A line of text in the style of the game, which is bold and white with a dark outline. */
export function Caption({
  text = '',
  fontSize = 28,
  outlineWidth = 3,
  align = Align.CENTER,
  verticalAlign = VerticalAlign.CENTER,
  useDigitImages: digits = false,
  digitImageSet: digitSet,
  overflow,
  ...node
}: CaptionProps) {
  return (
    <node {...node}>
      <Label
        string={text}
        fontSize={fontSize}
        bold
        horizontalAlign={align}
        verticalAlign={verticalAlign}
        overflow={overflow ?? (node.size ? Overflow.SHRINK : Overflow.NONE)}
        useDigitImages={digits}
        digitImageSet={digitSet}
      />
      {outlineWidth > 0 && <LabelOutline color={OUTLINE_COLOR} width={outlineWidth} />}
    </node>
  );
}

/** Brown text without an outline, for the light background of panels. */
export const PanelText = (props: CaptionProps) => (
  <Caption color={PANEL_TEXT_COLOR} outlineWidth={0} fontSize={26} {...props} />
);
