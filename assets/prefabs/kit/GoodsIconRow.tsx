import type { NodeFields } from '#engine/prefab/sourceFields';
import { GoodsType } from '#game/terms/enums';
import currencies from '../../tables/CurrencyConfig';
import { RewardSlot } from './goods';
import { Row } from './lists';
import { Picture } from './Picture';

interface GoodsIconRowProps extends NodeFields {
  /** Ids and amounts of the goods, as in the tables: id, amount, id, amount … */
  goods: readonly number[];
  /** Side length of a slot. */
  slotSize?: number;
}

/** A row of goods, for offers whose contents never change. */
export const GoodsIconRow = ({ goods, slotSize = 96, ...node }: GoodsIconRowProps) => {
  const ids = goods.filter((_, i) => i % 2 === 0);
  return (
    <Row gap={14} size={[ids.length * (slotSize + 14) - 14, slotSize]} {...node}>
      {ids.map((id, i) => {
        const { icon, rarity, type } = currencies.find((row) => row.id === id)!;
        return (
          <RewardSlot
            icon={icon}
            rarity={rarity}
            count={String(goods[2 * i + 1])}
            size={[slotSize, slotSize]}
          >
            {type === GoodsType.Fragment && (
              <Picture image="img/kit/fragment" size={[32, 32]} x={-slotSize / 3} y={slotSize / 3} />
            )}
          </RewardSlot>
        );
      })}
    </Row>
  );
};
