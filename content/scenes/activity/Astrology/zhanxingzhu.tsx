/*
 * Builds the scene of the draw: two rings of prizes around one middle, a short list of records
 * above them, the two draw buttons below, and a bottom row that leads to tasks, week card, gifts
 * and shop. The background and the box with the rings are both pinned to the vertical centre, so
 * the rings keep their place on the picture when the screen is higher. The draw buttons and the
 * bottom row are pinned to the lower edge instead. Effects have a box before the rings and another
 * after them, which puts one below the prizes and one above.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, IconRoom, Mark, OnDark, RedDot, TimeLeft } from "#kit";
import { Draw } from "../../_lottery";

/**
 * The side of a prize's square. Neighbours stand about 143 apart on the outer ring and 142 on the
 * inner one, more than the square's diagonal of about 130, so they can't touch at any angle.
 */
const slot = 92;
/** Where the rings lie, and how far from their middle the prizes. */
const [middle, far, near] = [620, 276, 142];
/**
 * The outer ring with half a slot beyond it on either side: 2 * 276 + 92 = 644. The inner ring
 * takes a box of the same size, which gives both the same middle, at 375 and 620.
 */
const side = 2 * far + slot;

/**
 * `first` is the number of the ring's first picture, and the numbers run on across both rings: the
 * inner one has `imgIcon0` to `imgIcon5`, the outer one `imgIcon6` to `imgIcon17`. The boxes named
 * `icon0` and so on start again in each ring, so they are unique only within it.
 */
type RingProps = { var: string; count: number; radius: number; first: number };

/** A ring of prizes, the first one at its top. */
const Ring = ({ var: name, count, radius, first }: RingProps) => (
  <box
    var={name}
    x={375 - side / 2}
    y={middle - side / 2}
    width={side}
    height={side}
    anchorX={0.5}
    anchorY={0.5}
    mouseThrough
  >
    {Array.from({ length: count }, (_, index) => {
      // In radians, a full turn divided evenly: with 12 prizes, index 3 gives a quarter turn.
      const angle = (index / count) * 2 * Math.PI;
      // Sine goes to x and cosine is taken off y, because y grows downwards; so index 0 is at the
      // top and the rest follow clockwise. On the outer ring index 0 lies at 276, 0 and index 3 at
      // 552, 276, where 552 + 92 just reaches the box's edge of 644.
      return (
        <box
          name={`icon${index}`}
          x={(side - slot) / 2 + Math.sin(angle) * radius}
          y={(side - slot) / 2 - Math.cos(angle) * radius}
          width={slot}
          height={slot}
          anchorX={0.5}
          anchorY={0.5}
          mouseThrough
        >
          <picture
            var={`imgIcon${first + index}`}
            skin="ui/choujiang/img_xingzuo.png"
            width={slot}
            height={slot}
            mouseEnabled={false}
          />
          <IconRoom x={0} y={0} scale={slot / 106} />
        </box>
      );
    })}
  </box>
);

/** A long name and what was won have to stand on one line. */
const recordWidth = 530;

/**
 * Two of these with a gap of 4 make 60, the height of the list that repeats them.
 */
const record = (
  <box width={recordWidth} height={28}>
    <html name="html" width={recordWidth} sample={{ html: "晚霞<span color='#c5c5c5'>获得了</span>如意石匣*3" }} />
  </box>
);

/** The wheel of stars, on a mountain above the clouds. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/choujiang/bg_zhanxing.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin="ui/choujiang/tx_zhanxingtai.png" x={125} y={12} width={500} height={120} />
      <Mark kind="help" var="btnRecord" x={22} y={140} />
      <TimeLeft x={458} y={140} />
      <picture
        var="imgRecord"
        skin={frames.shade.skin}
        sizeGrid={frames.shade.sizeGrid}
        x={22}
        y={196}
        width={recordWidth + 28}
        height={78}
      >
        <list
          var="listRec"
          x={14}
          y={9}
          width={recordWidth}
          height={60}
          spaceY={4}
          repeatY={2}
          scroll=""
          cell={record}
        />
      </picture>
      <Btn var="labRecord" label="抽奖记录" size="small" color="blue" x={594} y={196} width={134} />
      <box var="boxEff" x={375} y={middle} width={1} height={1} mouseEnabled={false} />
      <Ring var="boxNormal" count={12} radius={far} first={6} />
      <Ring var="boxNQ" count={6} radius={near} first={0} />
      <box var="boxBoomEff" x={375} y={middle} width={1} height={1} mouseEnabled={false} />
      <Btn var="btnPreview" label="奖励预览" size="small" color="green" x={594} y={252} width={134} />
    </box>
    <box y={960} width={750} height={220} mouseThrough pin={{ bottom: 154 }}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={145} y={0} width={460} height={46} />
      <html
        var="htmlMIG"
        x={145}
        y={10}
        width={460}
        align="center"
        sample={{ html: "剩余<span color='#50bc83'>38</span>次抽奖必出内圈奖励" }}
      />
      <Draw
        x={110}
        y={64}
        cost="boxCost1"
        button="btn1"
        label="占星一次"
        color="green"
        free={{ label: "labFree", dot: "imgTipFree" }}
      />
      <Draw x={390} y={64} cost="boxCost10" button="btn10" label="占星十次" />
    </box>
    <box y={1200} width={750} height={120} mouseThrough pin={{ bottom: 14 }}>
      <Mark kind="back" var="btnClose" x={16} y={40} />
      <Btn var="btnTask" label="占星任务" size="small" color="blue" x={128} y={50} width={144}>
        <RedDot var="imgTaskTip" x={122} y={-8} />
      </Btn>
      <Btn var="btnWeekCard" label="占星周卡" size="small" color="orange" x={282} y={50} width={144}>
        <RedDot var="imgWeekTip" x={122} y={-8} />
      </Btn>
      <Btn var="btnGift" label="占星礼包" size="small" color="red" x={436} y={50} width={144} />
      <Btn var="btnShop" label="占星商店" size="small" color="green" x={590} y={50} width={144}>
        <RedDot var="imgShopTip" x={122} y={-8} />
      </Btn>
      <picture
        var="imgPoint"
        x={606}
        y={6}
        width={38}
        height={38}
        mouse
        scripts={{ "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} }}
      />
      <OnDark
        var="labPoints"
        x={652}
        y={12}
        width={86}
        fontSize={sizes.text}
        color={colors.gold}
        sample={{ text: "120" }}
      />
    </box>
  </scene>
);
