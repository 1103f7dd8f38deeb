/*
 * Draws a wheel with eight item slots around a pointer, and below it the refresh button, two draw
 * buttons and three tabs that pick a wheel. The slots are not placed by hand: placeOf turns a slot
 * number into a point on a circle, and the scene sets a box around that point. The background is
 * 1625 high and centred, so it reaches past the 1334 of the scene at both ends, while the lower
 * controls are pinned to the bottom.
 */
import { frames } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, IconRoom, Mark, OnDark, RedDot } from "#kit";
import { Draw } from "../_lottery";

/**
 * The wheel, the pointer and the slots are all measured from this point, so moving it moves them
 * together. The wheel picture, for instance, starts at 375 - 330 = 45 and 610 - 330 = 280.
 */
const centre = { x: 375, y: 610 };
/**
 * Distance from the middle of the wheel to the middle of a slot. Neighbouring slots end up about
 * 170 apart, which leaves room for boxes of 106.
 */
const rim = 222;
/**
 * Side of an item box before scaling; the box that holds the luck reward uses it at full size.
 */
const cell = 106;
/**
 * Applies to the slots on the wheel alone: 106 * 0.86 shows them about 91 wide.
 */
const size = 0.86;

/** Where a slot lies: the pointer shows a little to the right of its top at first. */
const placeOf = (slot: number) => {
  // Eight slots share the circle, 45 degrees each, and the half step of 22.5 puts slot 0 beside
  // the top instead of on it. Math.sin and Math.cos need radians, hence the division by 180.
  const turn = ((22.5 + 45 * slot) / 180) * Math.PI;
  // The angle counts from the top, so sine gives x and cosine gives y. The cosine is subtracted
  // because y grows downwards, which makes the slots run clockwise. Slot 0 lies near (460, 405)
  // and slot 2, at 112.5 degrees, near (580, 695).
  return { x: centre.x + Math.sin(turn) * rim, y: centre.y - Math.cos(turn) * rim };
};

/**
 * The order here is the order of the tabs, and the index sets x in steps of 206. An entry without
 * var is named by its index, item0 or item2, while the middle one is btnSuper in both var and
 * name.
 */
const wheels = [
  { label: "幸运转盘", tip: "imgTip0" },
  { label: "高级转盘", tip: "imgTip1", var: "btnSuper" },
  { label: "神石转盘", tip: "imgTip2" },
];

/** The wheels of luck at the night fair. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/zhuanpan/bg_zhuanpan.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin="ui/zhuanpan/img_lunpan.png" x={centre.x - 330} y={centre.y - 330} width={660} height={660} />
      {Array.from({ length: 8 }, (_, slot) => {
        // This is the middle of the slot, not its corner.
        const { x, y } = placeOf(slot);
        // Half a cell is taken off to get the corner: slot 0 starts near (407, 352). The anchor in
        // the middle makes the box shrink towards its own centre.
        return (
          <box
            var={`icon${slot}`}
            x={x - cell / 2}
            y={y - cell / 2}
            width={cell}
            height={cell}
            anchorX={0.5}
            anchorY={0.5}
            scale={size}
          >
            <IconRoom x={0} y={0} />
          </box>
        );
      })}
      <picture
        var="imgPoint"
        skin="ui/zhuanpan/img_zhizhen.png"
        x={centre.x - 75}
        y={centre.y - 150}
        width={150}
        height={300}
        anchorX={0.5}
        anchorY={0.5}
        mouseEnabled={false}
      />
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={22} y={120} width={420} height={46}>
        <html
          var="htmlRecord"
          x={16}
          y={11}
          width={300}
          fontSize={sizes.small}
          sample={{ html: "晚霞<span color='#c5c5c5'>获得了</span><span color='#9e6fc1'>高级招募令</span>" }}
        />
        <OnDark
          var="labRecord"
          text="更多"
          x={340}
          width={70}
          height={46}
          align="center"
          valign="middle"
          color={colors.gold}
          mouse
        />
      </picture>
      <Btn var="btnRecord" label="概率公示" size="small" color="blue" x={596} y={118} width={134} />
      <Btn var="btnShop" label="转盘商店" size="small" color="green" x={596} y={176} width={134} />
      <box x={22} y={182} width={330} height={112} mouseThrough>
        <box var="icon" width={cell} height={cell} mouse>
          <IconRoom x={0} y={0} />
          <RedDot var="tipRwd" x={84} y={-6} zOrder={1} />
        </box>
        <OnDark text="幸运值" x={120} y={22} color={colors.gold} font={fonts.title} fontSize={26} />
        <OnDark var="labLuck" x={120} y={62} sample={{ text: "8/10" }} />
      </box>
    </box>
    <box y={966} width={750} height={368} mouseThrough pin={{ bottom: 0 }}>
      <row x={170} y={-26} height={96} gap={14}>
        <box var="btnRefresh" width={96} height={96} mouse>
          <picture var="imgRefresh" skin="ui/zhuanpan/sbtn_shuaxin.png" width={96} height={96} mouseEnabled={false} />
        </box>
        <OnDark var="labTime" color={colors.gold} width={130} text="00:00:00">
          <OnDark text="后免费" x={96} />
        </OnDark>
      </row>
      <Draw x={110} y={78} cost="boxCost1" button="btn1" label="转一次" color="green" />
      <Draw x={390} y={78} cost="boxCost15" button="btn15" label="转十五次" />
      <tabs var="tabTable" x={120} y={254} width={620} height={84} selectedIndex={-1}>
        {wheels.map(({ label, tip, var: name }, index) => (
          <choice
            var={name}
            name={name ?? `item${index}`}
            skin="ui/zhuanpan/tab_zhuanpan.png"
            stateNum={2}
            label={label}
            labelFont={fonts.title}
            labelSize={28}
            labelColors={`${colors.pale},${colors.pale},${colors.strong}`}
            x={index * 206}
            y={0}
            width={196}
            height={76}
          >
            <RedDot var={tip} x={172} y={-6} />
          </choice>
        ))}
      </tabs>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
