import { Camera } from '#engine';
import { Launcher } from '#game/launch/Launcher';
import { ExSprite } from '#game/util/ExSprite';
import { Bar, Caption, Picture, SCREEN } from '#kit';

const LOGO = 'img/start/logo_';

/** The only scene: both cameras, and what shows until the lobby opens. */
export default (
  <node name="Canvas" size={SCREEN}>
    <Launcher logos={[`${LOGO}tc`, `${LOGO}en`, `${LOGO}en`, `${LOGO}en`, `${LOGO}cn`]} />
    <node name="GameCameraBox">
      <node name="GameCamera">
        <Camera
          cullGroups={['default', 'Game', 'Role', 'Monsetr', 'Bullet', 'Goods', 'Neutrality', 'Wall']}
        />
      </node>
    </node>
    <node name="UICamera">
      <Camera depth={1} cullGroups={['UI']} />
    </node>
    {/* A little larger than the picture is drawn, for the tallest phones. */}
    <node name="scenebg" group="UI" size={[795, 1802]}>
      <ExSprite spriteFrame="img/start/bg" />
    </node>
    <node name="loading" group="UI" size={SCREEN}>
      <Picture name="quorinlogo" image="img/start/maker" x={-322} y={612} />
      <Picture name="gamelogo" size={[680, 230]} y={436} />
      <Bar name="progress" size={[560, 38]} y={-506} />
      <Caption name="progressText" text="%d%" fontSize={26} y={-505} />
      <Caption text="健康游戏忠告" fontSize={22} y={-556} />
      <Caption
        text="抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。"
        fontSize={18}
        outline={2}
        y={-586}
      />
      <Caption
        text="适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。"
        fontSize={18}
        outline={2}
        y={-611}
      />
      <Caption name="softRightText" fontSize={15} outline={2} y={-635} />
      <Caption name="softICPText" fontSize={15} outline={2} y={-655} />
    </node>
  </node>
);
