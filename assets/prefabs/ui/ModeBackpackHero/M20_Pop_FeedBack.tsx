import { GameSeting } from '#game/GameSeting';
import { M20_Pop_FeedBack } from '#game/module/lobby/notices/M20_Pop_FeedBack';
import { Button, Checkbox, CloseButton, Column, Panel, Popup, TextField } from '#kit';

/** Reasons that the player can choose from. The report contains exactly these texts, so don't change them. */
const FEEDBACK_REASONS = ['游戏卡死', '数据丢失', '游戏无法看广告', '玩法与广告不同'];

export default (
  <Popup name="M20_Pop_FeedBack" view={<M20_Pop_FeedBack UItype={GameSeting.TweenType.Not} />}>
    <Panel title="反馈与建议" size={[620, 690]}>
      <Column gap={6} x={-190} y={110}>
        {FEEDBACK_REASONS.map((reason) => (
          <Checkbox name={reason} text={reason} isOnLightBackground size={[420, 64]} anchor={[0, 0.5]} />
        ))}
      </Column>
      <TextField name="words" placeholder="您的建议对我们很重要" maxLength={200} size={[500, 120]} y={-120} />
      <Button text="提交" size={[260, 92]} y={-250} click={{ handler: 'Submit' }} />
      <CloseButton x={290} y={326} />
    </Panel>
  </Popup>
);
