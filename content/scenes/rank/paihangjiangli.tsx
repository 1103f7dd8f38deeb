/*
 * Lists the milestones of a ranking, each with the portrait and name of a player, a description,
 * the rewards and a button. One template serves all cells, so its parts are found by name within a
 * cell. The only var is the list itself.
 */
import { heroSigns } from "#builder/art/names";
import { Btn, Dialog, Frame, Html, IconCell, OnDark, RedDot, Small, Strong } from "#kit";

/**
 * Also sets the width of the list. Four rows with three gaps of 8 take 784 of its 796.
 */
const row = { width: 640, height: 190 } as const;

/** The level at the foot of the portrait. */
const tag = { x: 86, y: 94, width: 42, height: 24 } as const;

/**
 * Ground, portrait and frame differ in size but share the centre 82, 72, so moving one means
 * moving all three. The tag ends at 128, 118, the lower right corner of the ground, and the
 * level's text is drawn over its plate there.
 */
const milestone = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.rank.RankRewardCell" {...row}>
    <Frame kind="row" {...row} />
    <picture skin="ui/baseUI/icon.png" x={36} y={26} width={92} height={92} />
    <icon name="imgIcon" x={42} y={32} width={80} height={80} mouse sample={{ resID: "head_nzj.png" }} />
    <icon name="imgKuang" x={33} y={23} width={98} height={98} />
    <picture name="imgLev" {...heroSigns.level} {...tag} sizeGrid="0,12,0,12" />
    <OnDark name="lev" {...tag} align="center" valign="middle" fontSize={18} sample={{ text: "36" }} />
    <Strong name="labName" x={6} y={136} width={152} align="center" fontSize={20} sample={{ text: "s1.慕容雪" }} />
    <Html name="htmlRewTips" x={168} y={20} width={452} sample={{ html: "首位玩家通关冒险第12关" }} />
    <list name="rwds" x={168} y={64} width={318} height={106} spaceX={8} repeatY={1} cell={<IconCell />} />
    <RedDot name="tip" x={376} y={56} />
    <Btn name="scaBtnLook" label="查看" size="small" color="blue" x={500} y={92} />
  </control>
);

/** The milestones of a ranking, with who was first at each. */
export default (
  <Dialog title="排行奖励" width={710} height={1016}>
    <Small text="只要有一位玩家达成，所有人都可以点击奖励领取一次" />
    <Frame kind="tray" width={664} height={820}>
      <list var="listRank" x={12} y={12} width={row.width} height={796} spaceY={8} scroll="vertical" cell={milestone} />
    </Frame>
  </Dialog>
);
