import { RBadgePoint } from '#game/module/badge/RBadgePoint';
import { RedDot } from '#kit';

export default (
  <RedDot name="RBadgePoint" opacity={0}>
    <RBadgePoint />
  </RedDot>
);
