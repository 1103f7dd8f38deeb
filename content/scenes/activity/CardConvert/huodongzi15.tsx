/*
 * Shows a page of trades, each a row that reads from left to right: heroes and things to give, an
 * arrow, the hero to get, then the remaining count and the button. `Trade` fills three lists with
 * the same `Item`, larger for the hero to get. The head of the page holds the help mark and a
 * counter with its own plus button.
 */
import { ActivityList, ActivityPage, activityRoom, Btn, Frame, Html, Mark, OnDark, Sign } from "#kit";

/**
 * The folder of the classes for both the row and the items in it.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.CardConvert";
/**
 * The parts of a row have fixed places, and the remaining count ends at 524 + 156 = 680, so the
 * row must not become narrower than that.
 */
const row = { width: activityRoom.width - 40, height: 168 } as const;
/**
 * Two of these and a gap of 6 fill the 218 of the first list. Centred in the row, they leave 31
 * above and below; the larger item of 126 leaves 21.
 */
const cell = 106;

/** A hero or a thing, or the place for a hero whom the player chooses. */
const Item = ({ size = cell }: { size?: number }) => (
  <control is={`${screens}.CardConvertItemBox`} width={size} height={size}>
    <picture skin="ui/baseUI/icon.png" width={size} height={size} sizeGrid="20,20,24,20" />
    <box name="imgIcon" width={size} height={size} mouse />
    <Sign kind="plus" name="imgAdd" x={(size - 46) / 2} y={(size - 46) / 2} mouse />
    <Sign kind="refresh" name="change" x={size - 32} y={-8} width={38} height={38} mouse />
  </control>
);

/** What goes on the left, who comes for it on the right. */
const Trade = () => (
  <control is={`${screens}.CardConvertManBox`} {...row}>
    <Frame kind="row" {...row} />
    <list name="listSpendCard" x={16} y={31} width={218} height={cell} spaceX={6} repeatY={1} cell={<Item />} />
    <list name="listSpendItem" x={240} y={31} width={cell} height={cell} repeatX={1} cell={<Item />} />
    <Sign kind="right" x={352} y={64} width={32} height={42} />
    <list name="listAimCard" x={390} y={21} width={126} height={126} repeatX={1} cell={<Item size={126} />} />
    <Html name="labRestNum" x={524} y={30} width={156} align="center" sample={{ html: "剩余2次" }} />
    <Btn name="btnBuy" label="兑换" x={528} y={72} width={150} height={64} />
  </control>
);

/** Heroes go, and others come for them. */
export default (
  <ActivityPage
    time={{ label: "labCusCD" }}
    buttons={
      <>
        <Mark kind="help" var="btnIntro" />
        <Frame kind="shade" direction="row" width={190} height={46} align="center" padding={[0, 0, 0, 8]} gap={8}>
          <icon var="imgIcon" width={40} height={40} sample={{ resID: "jade_207014.png" }} />
          <OnDark var="labCnt" width={84} height={46} valign="middle" sample={{ text: "12" }} />
          <Mark kind="plus" var="btnItemOutput" />
        </Frame>
      </>
    }
  >
    <ActivityList var="listCusGoods" more="imgTipDown" cell={<Trade />} />
  </ActivityPage>
);
