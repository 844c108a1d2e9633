import { GoodsIcon } from '#kit';

export default <GoodsIcon name="goodItem" />;
