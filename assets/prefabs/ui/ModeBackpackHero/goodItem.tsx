import { GoodsCell } from '#kit';

export default <GoodsCell name="goodItem" />;
