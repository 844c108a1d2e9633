import { TouchBlocker } from '#engine';
import { M33_RoleSelect } from '#game/module/ModeChains/view/M33_RoleSelect';
import {
  BuffCard,
  CARD_CHOICE_BACKDROP_OPACITY,
  CardChoiceBackground,
  LockOverlay,
  Popup,
  TitleBar,
} from '#kit';

export default (
  <Popup name="M33_RoleSelect" view={<M33_RoleSelect />} backdropOpacity={CARD_CHOICE_BACKDROP_OPACITY}>
    <CardChoiceBackground y={15} height={690} />
    <TitleBar text="选择初始英雄" titleNodeName="labelArr0" size={[520, 100]} y={320} />
    <node name="skillRoot" size={[720, 436]}>
      <BuffCard>
        <LockOverlay size={[232, 460]} y={-34} active={false}>
          <TouchBlocker />
        </LockOverlay>
      </BuffCard>
    </node>
  </Popup>
);
