/*
 * Shows the balance and the remaining time in a line above a scrolling grid of goods. The goods
 * cell lays its parts over one another: the currency icon sits on the left of the buy button,
 * whose label is the price, and the stamp for sold out goods waits hidden over the item.
 */
import { marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconRoom, Sign, Small, Strong, Text } from "#kit";

/**
 * Common start of the three class paths used here: the goods cell, the script on the currency
 * picture and the coloured time label.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Three cells and two gaps of 20 fill the list's width: 3 × 190 + 40 = 610. With the gap of 14 a
 * row takes 276, so the height of 746 shows two rows and the upper part of a third.
 */
const cell = { width: 190, height: 262 };

/** Goods with their price, how often they can be bought, and the stamp on what is sold out. */
const goods = (
  <control is={`${screens}.activity.newSer.afkAct.AfkItemCell`} {...cell} mouse>
    <Frame kind="row" {...cell} />
    <IconRoom x={42} y={22} />
    <picture name="imgCount" skin="ui/baseUI/tx_klw.png" x={4} y={6} />
    <Text name="name" x={6} y={134} width={cell.width - 12} align="center" sample={{ text: "高级招募令" }} />
    <row y={164} width={cell.width} justify="center" gap={4}>
      <Small text="限兑" />
      <Small name="limit" width={52} sample={{ text: "0/10" }} />
    </row>
    <Btn name="btnGet" size="small" label="60" x={20} y={196} width={150} height={52} />
    <icon name="icon" x={28} y={202} width={36} height={36} />
    <picture name="nil" skin="ui/baseUI/tx_ysq.png" x={38} y={44} visible={false} />
  </control>
);

/** A shop that takes a currency of its own. */
export default (
  <Dialog title="兑换商城" width={690} height={980}>
    <row width={610} justify="between">
      <row gap={8}>
        <picture var="imgIcon" width={44} height={44} mouse scripts={{ [`${screens}.shop.CoinIcon`]: {} }} />
        <Strong var="labNum" width={160} fontSize={26} sample={{ text: "1280" }} />
      </row>
      <row gap={6}>
        <picture {...marks.clock} width={28} height={28} />
        <control
          var="labTime"
          is={`${screens}.Others.runtime.ColorfulLab`}
          width={150}
          height={30}
          fontSize={22}
          color={colors.good}
          sample={{ text: "6天12小时" }}
        />
      </row>
    </row>
    <list var="listItem" width={610} height={746} repeatX={3} spaceX={20} spaceY={14} scroll="vertical" cell={goods} />
    <Sign kind="more" var="imgArrow" x={323} y={926} />
  </Dialog>
);
