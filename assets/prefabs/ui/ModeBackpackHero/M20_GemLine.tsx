import { Picture } from '#kit';

export default (
  <Picture name="M20_GemLine" image="img/pack/line" size={[18, 393]} anchor={[0.5, 0]} opacity={150} />
);
