import type { Children } from "#builder/scenes/jsx-runtime";
import { activityRoom, Btn, Frame, Html, IconCell, Mark, RedDot, Strong } from "#kit";

export const sharing = "gamePlay.proxys.renderImpl.sysImple.Managers.WechatShare";

const plate = { width: 330, height: 44 };
const row = { width: activityRoom.width - 40, height: 172 };

/** The rules, and the shop for those who share. */
export const RulesAndShop = () => (
  <>
    <Mark kind="help" var="btnIntro" />
    <Btn var="btnShop" label="积分商店" color="green" size="small" width={150} />
  </>
);

/** Tells on the foot of the banner how far the player is; texts move together when one grows. */
export const Counter = ({ children }: { children: Children }) => (
  <Frame kind="shade" x={activityRoom.width - plate.width} y={-54} {...plate}>
    <hbox height={plate.height} gap={6} align="center" pin={{ centerX: 0 }}>
      {children}
    </hbox>
  </Frame>
);

/** Shares the game, at the foot of a page without a list of rewards. */
export const ShareButton = () => (
  <Btn var="btnDone" label="分享游戏" size="wide" x={(activityRoom.width - 270) / 2} y={652} pin={{ bottom: 50 }} />
);

/** A reward, what it takes, and the button that claims it or shares the game. */
export const ShareReward = () => (
  <control is={`${sharing}.WechatShareListCell`} {...row}>
    <Frame kind="row" {...row} />
    <Html
      name="desc"
      x={26}
      y={16}
      width={row.width - 214}
      sample={{ html: "累计邀请<span color='#3b9063'>3位</span>新玩家" }}
    />
    <list
      name="listItem"
      x={22}
      y={52}
      width={row.width - 234}
      height={106}
      spaceX={10}
      scroll="horizontal"
      cell={<IconCell />}
    />
    <Strong name="labPro" x={row.width - 188} y={34} width={162} align="center" sample={{ text: "1/3" }} />
    <Btn name="btnGet" label="分享游戏" color="blue" x={row.width - 188} y={76} width={162} height={64} />
    <RedDot name="imgTips" x={row.width - 46} y={70} />
  </control>
);
