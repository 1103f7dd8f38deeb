/*
 * Lays out two month cards from one template, which differ only in place and name. Each card sets
 * a list of immediate rewards beside a daily one, with a plus sign between them. Both cards use
 * the same part names, so a name alone doesn't tell which card a part belongs to.
 */
import { sizes } from "#builder/art/palette";
import { ActivityPage, Html, IconCell, Mark, OnDark, Sign } from "#kit";
import { Card, onSilk, width } from "./_cards";

/**
 * Side of an item cell. Three cells with two gaps of 10 take 3 * 106 + 20 = 338, so the first list
 * ends at x 368, ahead of the plus sign at 396.
 */
const cell = 106;
/**
 * Names that the shared Card gives to its own parts. The other sheet built on Card passes
 * different ones for the same keys.
 */
const names = { done: "btnDone", get: "btnGet", tip: "imgTip" };

/** A month card: what comes at once, what comes each day, and what that adds up to. */
const MonthCard = ({ place, name }: { place: number; name: string }) => (
  <Card place={place} ground="di_yueka" names={names} offer="30元">
    <OnDark name="labName" x={30} y={22} fontSize={sizes.title} color="#ffe9a8" sample={{ text: name }} />
    <OnDark name="labRwd" x={width - 350} y={30} width={320} align="right" sample={{ text: "总计可领元宝3600" }} />
    <OnDark text="购买立得" x={30} y={84} />
    <list name="listRwds" x={30} y={118} width={3 * cell + 20} height={cell} spaceX={10} cell={<IconCell />} />
    <Sign kind="plus" x={396} y={148} />
    <OnDark text="每日可领" x={478} y={84} />
    <list name="listDaily" x={478} y={118} width={cell} height={cell} cell={<IconCell />} />
    <Html name="labDesc" x={30} y={256} width={400} {...onSilk} sample={{ html: "之后30天每天可领" }} />
    <Html name="labGet" x={30} y={300} width={400} {...onSilk} sample={{ html: "还可领12天" }} />
    <hbox name="boxArrow" x={width - 222} y={236} height={28} space={6} align="center" visible={false}>
      <Sign kind="up" />
      <OnDark text="续卡每日更多" fontSize={sizes.small} color="#ffe9a8" />
    </hbox>
  </Card>
);

/** Cards that are bought and bring ingots each day. */
export default (
  <ActivityPage skin="ui/common/bg_yueka.png" time={false} buttons={<Mark kind="help" var="btnTip" />} centred>
    <MonthCard place={1} name="逍遥月卡" />
    <MonthCard place={2} name="至尊月卡" />
  </ActivityPage>
);
