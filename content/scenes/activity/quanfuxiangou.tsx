/*
 * Shows packs in a scrolling dialog, each with its price, its sold count, its goods and a bar with
 * chests for the number sold. Each pack holds two lists of its own: the goods scroll sideways, so
 * they don't compete with the dialog's vertical scrolling, and the chests stand still. The preview
 * comes last, so that it lies above the packs, and starts hidden.
 */
import { bars, frames } from "#builder/art/names";
import { Btn, Dialog, Frame, IconCell, Mark, RedDot, Small, Strong, TimeLeft } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.allGift";
/**
 * The dialog's list is 3 * (278 + 10) = 864 high, so three packs are seen at once; the 10 there
 * must stay equal to its spaceY.
 */
const pack = { width: 626, height: 278 } as const;
const chest = 66;
/**
 * Width of the bar and of the chest list alike. Three chests of 66 leave 461 - 198 = 263, so the
 * two gaps between them are 131.5 each.
 */
const bar = 461;

/** A chest, and how many packs must be sold for it. */
const gift = (
  <control is={`${screens}.GiftBox`} width={chest} height={92}>
    <button name="btnRwd" skin="ui/baseUI/img_box.png" stateNum={1} width={chest} height={chest} />
    <RedDot name="imgTipRwd" x={44} y={-6} />
    <Small name="labCnt" y={68} width={chest} align="center" sample={{ text: "50" }} />
  </control>
);

/**
 * The bar's 0.4 and the button's price are only what the layout starts with.
 */
const row = (
  <control is={`${screens}.AllGiftBox`} {...pack}>
    <Frame kind="row" {...pack} />
    <picture name="name" x={20} y={14} width={170} height={40} sample={{ skin: "ui/baseUI/tx_qmlb1.png" }} />
    <Strong name="price" x={210} y={22} sample={{ text: "原价128元" }} />
    <Strong name="count" x={452} y={22} width={150} align="center" sample={{ text: "46/150" }} />
    <list
      name="rwd"
      x={20}
      y={62}
      width={420}
      height={92}
      spaceX={10}
      scroll="horizontal"
      cell={<IconCell size={92} />}
    />
    <Btn name="buy" label="30元" x={452} y={76} width={152} height={64} />
    <bar name="proRwd" {...bars.orange} x={24} y={192} width={bar} value={0.4} />
    <list name="gift" x={136} y={166} width={bar} height={92} spaceX={(bar - 3 * chest) / 2} cell={gift} />
  </control>
);

/** Packs of which the whole server has a stock. */
export default (
  <Dialog title="全民礼包" width={706} height={1060}>
    <row width={pack.width} justify="between" align="center">
      <TimeLeft label="labTime" />
      <Mark kind="help" var="btnIntro" />
    </row>
    <list var="listRwd" width={pack.width} height={3 * (pack.height + 10)} spaceY={10} scroll="vertical" cell={row} />
    <picture var="imgPreview" {...frames.tip} x={40} y={300} width={252} height={136} visible={false} mouse>
      <list var="listShowItem" x={15} y={15} width={440} height={106} spaceX={5} cell={<IconCell />} />
    </picture>
  </Dialog>
);
