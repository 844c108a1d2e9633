import { Align, EditBox } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { PanelText } from './Caption';
import { SlicedPicture } from './Picture';

interface TextFieldProps extends NodeFields {
  placeholder: string;
  /** Maximum number of characters. 0 = no limit. */
  maxLength?: number;
}

/** Distance between the text and the left and right edges of the frame. */
const HORIZONTAL_PADDING = 24;
/** Distance between the text and the upper and lower edges of the frame, for text with several lines. */
const VERTICAL_PADDING = 10;

/** A text field for the player. `name` is the name of the `EditBox` node. */
export function TextField({ name, placeholder, maxLength, size = [460, 80], ...node }: TextFieldProps) {
  const [width, height] = [size[0] - 2 * HORIZONTAL_PADDING, size[1] - 2 * VERTICAL_PADDING];
  const line = { size: [width, height], align: Align.LEFT, fontSize: 30 } as const;
  return (
    <SlicedPicture image="img/kit/input" size={size} {...node}>
      <node name={name} size={[width, size[1]]}>
        <EditBox
          placeholder={placeholder}
          maxLength={maxLength}
          textLabel="text"
          placeholderLabel="placeholder"
        />
        <PanelText name="placeholder" text={placeholder} opacity={130} {...line} />
        <PanelText name="text" active={false} {...line} />
      </node>
    </SlicedPicture>
  );
}
