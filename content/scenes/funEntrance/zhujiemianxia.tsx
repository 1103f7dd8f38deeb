/*
 * Builds the bottom bar from a table of buttons, and above it a message line, two tips that start
 * hidden and the chat button. The loop turns a table entry into a button, its red dots and, for
 * names in closing, a lock. zOrder -1 and mouseThrough belong together with the full-screen size:
 * the scene covers 750 by 1334, but is meant to catch the mouse at its own controls. The adventure
 * button comes last in the table although its middle, 375, is that of the bar.
 */
import type { BarName } from "#builder/art/entrances";
import { barButtons, frames, marks, towns } from "#builder/art/names";
import { DoorLock, Entrance, Html, OnDark, RedDot } from "#kit";

/** The buttons from the left to the right: control, what stands on it, its middle, and its red dots. */
const buttons: [control: string, kind: BarName, x: number, ...dots: string[]][] = [
  ["btnHome", "home", 52],
  ["btnAibo", "heroes", 152, "imgTipFellow"],
  ["btnBag", "bag", 252, "imgTipBag"],
  ["btnRelic", "relic", 498, "imgTipRelic"],
  ["btnShop", "shop", 598],
  ["btnVip", "vip", 698, "imgTipVip"],
  ["btnAutoHuting", "adventure", 375, "imgTipAutoHunting", "imgTipStageCombat", "imgAfkTip"],
];
/** What is behind these opens later. */
const closing = ["btnRelic", "btnShop"];
/**
 * Places the bar at 1334 - barHeight, so that its lower edge meets the scene's, and is also the
 * base from which the buttons are set.
 */
const barHeight = towns.bar.height;

/** The bar at the bottom, which stays while pages open behind it. */
export default (
  <scene width={750} height={1334} zOrder={-1} mouseThrough>
    <picture var="imgAdptBg" x={0} y={0} width={750} height={1334} mouseEnabled={false} />
    <box var="boxBottom" x={0} y={1334 - barHeight} width={750} height={barHeight} pin={{ bottom: 0 }}>
      <picture var="imgMask" {...towns.bar} x={0} y={0} mouse />
      {buttons.map(([control, kind, x, ...dots]) => {
        // Sizes differ by kind, so x in the table is a middle: a button 90 wide at 152 would start
        // at 152 - 45 = 107.
        const { width, height } = barButtons[kind];
        // The y leaves 2 below a button of any height, so taller ones rise further. A button's
        // dots share one spot, as the three of btnAutoHuting do, and look like one.
        return (
          <button var={control} {...barButtons[kind]} stateNum={1} x={x - width / 2} y={barHeight - height - 2}>
            {dots.map(dot => (
              <RedDot var={dot} x={width - 30} y={2} />
            ))}
            {closing.includes(control) && <DoorLock x={(width - 100) / 2} y={34} />}
          </button>
        );
      })}
    </box>

    <picture
      var="boxBossResTip"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={165}
      y={1130}
      width={420}
      height={54}
      pin={{ bottom: 150 }}
    >
      <Html var="labBossResTip" x={10} y={13} width={400} color="#fff5c2" sample={{ html: "首领已复活" }} />
    </picture>
    <Entrance kind="blessing" var="btnTipEndless" x={640} y={844} visible={false} pin={{ bottom: 390 }}>
      <OnDark var="labTime" y={84} width={100} align="center" fontSize={17} />
    </Entrance>
    <Entrance kind="team" var="btnTipTeamArena" x={530} y={980} visible={false} pin={{ bottom: 250 }} />
    <button var="btnChat" skin={marks.chat.skin} stateNum={1} x={660} y={750} width={76} height={76}>
      <picture var="imgTipChat" skin="ui/baseUI/img_tip_count.png" x={44} y={-6} width={38} height={30}>
        <OnDark var="labMsgNum" x={0} y={3} width={36} align="center" fontSize={17} color="#ffffff" />
      </picture>
    </button>
  </scene>
);
