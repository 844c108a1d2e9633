import { Align, Label, LabelOutline, Overflow, VerticalAlign } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';

/** Outlines and the darkest text. */
export const INK = '#2b1a40';
/** Text on paper. */
export const BROWN = '#6b4226';

export interface CaptionProps extends NodeFields {
  text?: string;
  fontSize?: number;
  /** Width of the outline; 0 = plain text, as on paper. */
  outline?: number;
  align?: Align;
  verticalAlign?: VerticalAlign;
  /** With a size, long texts shrink to fit it; RESIZE_HEIGHT wraps them. */
  overflow?: Overflow;
  /** Numbers that change often. */
  digits?: boolean;
  /** In the colours of `hit_` or `crit_`; by default white. */
  digitSet?: string;
}

/** A line of text as the whole game writes it: bold, white, with a dark outline. */
export function Caption({
  text = '',
  fontSize = 28,
  outline = 3,
  align = Align.CENTER,
  verticalAlign = VerticalAlign.CENTER,
  digits = false,
  digitSet,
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
        digits={digits}
        digitSet={digitSet}
      />
      {outline > 0 && <LabelOutline color={INK} width={outline} />}
    </node>
  );
}

/** Brown text on paper, without an outline. */
export const Note = (props: CaptionProps) => <Caption color={BROWN} outline={0} fontSize={26} {...props} />;
