/*
 * Lays out a card game: the round and its big prize on top, a grid of 35 face-down prizes in the
 * middle, and the cost of a turn below. The cards are made from one function and named card0 to
 * card34 by index, row by row. Parts for later moments start hidden: the next-round card, the
 * flying prize imgMove, and two buttons that share one place, of which one at a time should show.
 * imgMove starts at 411, 211, exactly over the big prize, whose boxes add up to 215 + 196 and 196
 * + 15.
 */
import { frames, marks, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, CostLine, IconRoom, Mark, OnDark, TimeLeft } from "#kit";

/**
 * Sets both the number of cards and where the rows break: index 9 has column 9 % 7 = 2 and row 1,
 * so it goes to x 200, y 124.
 */
const [columns, rows] = [7, 5];
/**
 * Also the size of the next-round card, whose glow adds 12 on each side and so measures 118 by
 * 140.
 */
const card = { width: 94, height: 116 } as const;
/**
 * From one card to the next, gap included: 100 across and 124 down.
 */
const step = { x: card.width + 6, y: card.height + 8 };
/**
 * The last column and row have no gap after them, so it is taken off again: 7 * 100 - 6 = 694 and
 * 5 * 124 - 8 = 612. The board is centred with this width, at x 28.
 */
const board = { width: columns * step.x - 6, height: rows * step.y - 8 };
/**
 * Shrinks an icon of 106 to 84, which leaves 5 at the sides and 16 above and below on a card of 94
 * by 116.
 */
const icon = 84 / 106;

/** A card that turns around its middle: its back, and below that what is on it. */
const place = (index: number) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.option.PrizeCard"
    name={`card${index}`}
    {...card}
    anchorX={0.5}
    anchorY={0.5}
    x={(index % columns) * step.x}
    y={Math.floor(index / columns) * step.y}
    mouse
  >
    <picture name="face" skin="ui/huodong/img_qianpai.png" {...card} />
    <IconRoom name="ctn" x={5} y={16} scale={icon} />
    <picture name="back" skin="ui/huodong/img_qianpai1.png" {...card} visible={false} mouseEnabled={false} />
  </control>
);

/** The pavilion where prizes hide behind cards, among them one of the player's own. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/huodong/bg_qiange.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin="ui/huodong/tx_qiange.png" x={125} y={14} width={500} height={120} />
      <Mark kind="help" var="btnIntro" x={24} y={144} />
      <TimeLeft x={458} y={144} />
      <box x={215} y={196} width={320} height={136} mouseThrough>
        <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} width={320} height={136} />
        <OnDark
          var="labLoop"
          x={20}
          y={26}
          color={colors.gold}
          font={fonts.title}
          fontSize={sizes.heading}
          sample={{ text: "第一轮" }}
        />
        <OnDark text="本轮大奖" x={20} y={68} />
        <box var="imgBigRwd" x={196} y={15} width={106} height={106} mouse>
          <picture var="imgBigPrize2" {...marks.plus} x={23} y={23} width={60} height={60} mouseEnabled={false} />
          <IconRoom var="ctnBig" x={0} y={0} mouseEnabled={false} />
        </box>
      </box>
      <box var="boxCards" x={(750 - board.width) / 2} y={392} {...board} mouseThrough>
        {Array.from({ length: columns * rows }, (_, index) => place(index))}
        <box
          var="imgAni"
          {...card}
          anchorX={0.5}
          anchorY={0.5}
          zOrder={1}
          mouse
          visible={false}
          sample={{ visible: true }}
        >
          <picture skin="ui/huodong/img_qianpai2.png" x={-12} y={-12} width={118} height={140} mouseEnabled={false} />
          <OnDark text="下一轮" y={84} width={card.width} align="center" color={colors.gold} mouseEnabled={false} />
        </box>
      </box>
      <box var="imgMove" x={411} y={211} width={106} height={106} anchorX={0.5} anchorY={0.5} visible={false}>
        <IconRoom var="ctnMove" x={0} y={0} mouseEnabled={false} />
      </box>
      <Btn var="btnChange" label="更换大奖" size="wide" color="blue" x={240} y={1054} visible={false} />
      <Btn
        var="boxBigPrize"
        label="选择本轮大奖"
        size="wide"
        x={240}
        y={1054}
        visible={false}
        sample={{ visible: true }}
      />
    </box>
    <box y={1140} width={750} height={80} mouseThrough pin={{ bottom: 114 }}>
      <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={275} y={18} width={200} height={44} />
      <CostLine var="boxCost" mouse x={300} y={21} color={colors.white} />
      <Btn var="btnGift" label="翻牌礼包" size="small" color="red" x={594} y={14} width={134} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
