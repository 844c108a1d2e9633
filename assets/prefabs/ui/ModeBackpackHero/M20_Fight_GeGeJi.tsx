import { Skeleton, Button as Tap } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { GameSeting } from '#game/GameSeting';
import { M20_Fight_GeGeJi } from '#game/module/ModeBackpackHero/view/M20_Fight_GeGeJi';
import { Button, Caption, Picture, Popup, Row, TitleBar } from '#kit';

const BUTTON_SIZE = [190, 76] as const;

/** An egg that the player can open. The click handler receives its `index`. */
const Egg = ({ index }: { index: number }) => (
  <node name="egg" size={[220, 330]}>
    <node name="shell" y={-40}>
      <Skeleton skeletonData="bones/ui/fx_ui_egg1" defaultAnimation="" />
    </node>
    <node name="reward" size={[180, 220]} y={20} active={false}>
      <Tap />
      <Picture name="bg" image="img/ModeBackpackHero/bg_icon_01" size={[130, 130]} />
      <Picture name="icon" size={[104, 104]} y={3} />
      <Caption name="name" fontSize={26} y={-88} size={[200, 40]} />
      <Picture name="mask" image="img/kit/check_tick" size={[90, 80]} active={false} />
    </node>
    <Button
      name="btn"
      text="领取"
      size={BUTTON_SIZE}
      y={-130}
      active={false}
      click={{ handler: 'getReward', data: String(index) }}
    />
    <Button
      name="ADbtn"
      kind="green"
      text="领取"
      size={BUTTON_SIZE}
      y={-130}
      active={false}
      requiredAction="video"
      viewScene="BagAdEgg"
      click={{ handler: 'getReward', data: String(index) }}
    />
  </node>
);

export default (
  <Popup name="M20_Fight_GeGeJi" view={<M20_Fight_GeGeJi />}>
    <TitleBar text="母鸡下蛋" size={[440, 96]} y={500} />
    <node name="gegeSke" y={60}>
      <GameSkeleton
        skeletonData="bones/ui/egg_machine"
        defaultAnimation="idle"
        type={GameSeting.TweenType.Not}
        loop
      />
    </node>
    <Row name="nodeArr0" gap={14} size={[690, 330]} y={-170}>
      {[0, 1, 2].map((index) => (
        <Egg index={index} />
      ))}
    </Row>
    <node name="nodeArr1" size={[340, 100]} y={-420} active={false}>
      <Button
        name="btn_ad"
        kind="blue"
        text="再次抽取"
        textNodeName="Label"
        size={[340, 100]}
        requiredAction="video"
        viewScene="BagAdEggAgain"
        click={{ handler: 'draw' }}
      />
    </node>
    <node name="nodeArr2" size={[600, 40]} y={-530} active={false}>
      <Caption text="点击空白继续" fontSize={28} />
    </node>
    <node name="nodeArr3" size={[600, 40]} y={-400} active={false}>
      <Caption text="点击鸡蛋，敲开有惊喜" fontSize={32} />
    </node>
  </Popup>
);
