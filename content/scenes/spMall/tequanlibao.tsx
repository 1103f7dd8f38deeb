/*
 * Fills an activity page with a list whose rows are all drawn by one pack cell. Page controls such
 * as listItem carry a `var`, while controls inside a pack carry a `name`, because the cell is
 * repeated and its parts can only be told apart within their own row. Several parts share one
 * place and rely on being shown in turn: the three badges lie on each other, and so do the word
 * for an active pack and its time.
 */
import { money } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { ActivityList, ActivityPage, activityRoom, Btn, Html, IconCell, OnDark, RedDot, Strong } from "#kit";

/**
 * The class of a pack is found by a string joined to this prefix, so a class that moves has to be
 * followed here by hand.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Everything on the right of a pack is counted back from this width. The buy button starts at
 * width - 208 and is 188 wide, so it ends 20 short of the edge; the rewards start at 24 and are
 * width - 250 wide, so they stop 18 before the button.
 */
const width = activityRoom.width - 40;

/** A badge; once the pack is bought it says so. */
const Badge = ({ name, text }: { name: string; text: string }) => (
  <box name={name} x={width - 196} y={16} width={172} height={32}>
    <Strong name="lab0" text={`${text}生效中`} width={172} align="center" color={colors.good} />
    <Strong name="lab1" text={text} width={172} align="center" />
  </box>
);

/** A pack: what it brings now, and the privileges that stay for a while or for ever. */
const Pack = () => (
  <control is={`${screens}.spMall.SPMallBox`} width={width} height={214}>
    <picture
      name="resBg"
      width={width}
      height={214}
      sizeGrid="40,40,40,40"
      sample={{ skin: "ui/baseUI/img_txdi2.png" }}
    />
    <Strong name="name" x={22} y={16} fontSize={28} sample={{ text: "【快战特权】" }} />
    <Badge name="forever" text="永久特权" />
    <Badge name="month" text="三十天" />
    <Badge name="week" text="七天" />
    <Html
      name="desc"
      x={30}
      y={58}
      width={width - 60}
      sample={{ html: "每天<span color='#3b9063'>多一次免费快速作战</span>" }}
    />
    <list
      name="rwds"
      x={24}
      y={94}
      width={width - 250}
      height={106}
      spaceX={10}
      scroll="horizontal"
      cell={<IconCell />}
    />
    <Strong name="acted" text="已激活" x={width - 208} y={94} width={188} align="center" visible={false} />
    <OnDark name="time" x={width - 208} y={94} width={188} align="center" />
    <Btn name="btnBuy" x={width - 208} y={118} width={188} height={68}>
      <picture name="yb" {...money.ingot} x={30} y={14} width={40} height={40}>
        <RedDot name="tip" x={122} y={-18} />
      </picture>
      <OnDark name="price" y={20} width={188} align="center" sample={{ text: "288" }} />
    </Btn>
  </control>
);

/** Packs that bring privileges. */
export default (
  <ActivityPage skin="ui/common/bg_shangcheng.png" time={false}>
    <ActivityList var="listItem" more="imgArrow" cell={<Pack />} />
  </ActivityPage>
);
