import { Label, type Node, RichText, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { AttributeEntry } from '#game/config/columnTypes';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import { fillList } from './fillList';
import { loadImageIntoSprite } from './loadImageIntoSprite';

const ATTRIBUTE_GAIN_COLOR = '#2f9e1e';

/** Shows a row for each attribute. The first child of the list is the template. */
export function showAttributes(
  list: Node,
  attributes: readonly AttributeEntry[],
  prefix: '' | '+' = '',
): void {
  fillList(list, attributes, (row, [attribute, value, growth]) => {
    const { name, icon = '', unit = '' } = Cfg.Gameatr.get(attribute)!;
    loadImageIntoSprite(row.getComByChild(Sprite, 'icon')!, icon);
    row.getComByChild(Label, 'name')!.string = name;
    const gain = growth ? ` <color=${ATTRIBUTE_GAIN_COLOR}>+${growth}</color>` : '';
    const isTarget = attribute === GameatrDefine.targetequip;
    row.getComByChild(RichText, 'value')!.text = isTarget
      ? (GameSeting.getSelectVal(value)?.name ?? '')
      : `${prefix}${value}${gain}${unit}`;
  });
}
