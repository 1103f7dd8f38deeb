/*
 * Shows the mirages as a list over a full-height backdrop, with the time left until they vanish
 * above it and the shop button below. Parts of the repeated row carry a name, while the single
 * parts of the scene carry a var, because a row exists several times and its parts must be found
 * within their own copy. The mark for a beaten mirage starts hidden and has to be switched on for
 * a row.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, IconCell, Mark, OnDark, RedDot, Ribbon, Sign, TimeLeft } from "#kit";

/**
 * The list is exactly three rows high: 3 × 164 plus 2 gaps of 12 makes 516. A new height or gap
 * needs a new list height, or the last row is cut. The width of 690 leaves 30 at both sides of the
 * page, which is the list's x.
 */
const row = { width: 690, height: 164 } as const;

/** A mirage of today: what it leaves, and whether it is gone. */
const floor = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.boss.FantasyBossBox" {...row} mouse>
    <picture skin="ui/huanjing/di_huanjing.png" {...row} />
    <OnDark
      name="lalFloor"
      x={18}
      y={60}
      width={170}
      align="center"
      font={fonts.title}
      fontSize={32}
      sample={{ text: "【第1层】" }}
    />
    <list
      name="listItem"
      x={206}
      y={32}
      width={344}
      height={100}
      spaceX={12}
      repeatY={1}
      cell={<IconCell size={100} />}
    />
    <Sign kind="right" x={640} y={62} width={30} height={40} />
    <picture name="imgKill" skin="ui/baseUI/img_yjb.png" x={546} y={36} width={92} height={92} visible={false} />
    <RedDot name="imgDot" x={650} y={14} />
  </control>
);

/** The sea over which a dragon breathes mirages, and the three of today. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_shenlong.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="蜃龙幻境" x={165} y={20} />
      <Mark kind="help" var="btnIntro" x={604} y={40} />
      <TimeLeft label="labTime" x={20} y={112} />
      <row x={75} y={588} width={600} height={32} gap={8} justify="center">
        <OnDark var="labTimeDesc" text="今日幻境消散" fontSize={sizes.small} />
        <OnDark var="labBossTIme" width={150} color={colors.gold} sample={{ text: "12小时30分" }} />
      </row>
      <list var="listBoss" x={30} y={632} width={row.width} height={516} spaceY={12} cell={floor} />
      <Btn var="btnShop" label="积分商店" color="blue" size="wide" x={240} y={1166}>
        <RedDot var="imgShopdot" x={246} y={-4} />
      </Btn>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
