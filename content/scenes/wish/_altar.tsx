/*
 * Holds the pieces that the altar's pages share: a row of three counters, a name plate and a pair
 * of tabs. The counters get the variables boxCost0 to boxCost2, and the tabs are named item0 and
 * item1 by their order, so reordering the labels changes which index each one has. The name plate
 * takes its label out of the props, because that is the variable of the text, while everything
 * else goes to the picture around it.
 */
import { frames, tabs, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { OnDark } from "#kit";

/**
 * Start of the class path for the counters. Three of them with gaps of 24 take 498, which the
 * row's x of 126 centres in 750.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A thing of the altar, and how many the player has. */
const AltarThing = (props: Common) => (
  <control is={`${screens}.item.box.ItemNumCell`} width={150} height={44} mouse {...props}>
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} width={150} height={44} />
    <icon name="icon" x={4} y={2} width={40} height={40} sample={{ resID: "207013.png" }} />
    <OnDark name="num" x={46} width={94} height={44} align="center" valign="middle" sample={{ text: "12" }} />
  </control>
);

/** All that the altar takes. */
export const AltarThings = () => (
  <row x={126} y={124} gap={24}>
    {[0, 1, 2].map(index => (
      <AltarThing var={`boxCost${index}`} />
    ))}
  </row>
);

/** A name on a dark ground that fades into the picture. */
export const AltarName = ({ label, ...props }: Common & { label: string }) => (
  <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} width={240} height={50} {...props}>
    <OnDark
      var={label}
      width={240}
      height={50}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={sizes.heading}
      color={colors.gold}
      sample={{ text: "燕归烬" }}
    />
  </picture>
);

/** What can be done at the altar. */
export const AltarTabs = () => (
  <tabs var="tabDragon" x={232} y={1232} width={400} height={80} pin={{ bottom: 22 }}>
    {["许愿", "转换"].map((label, index) => (
      <choice
        name={`item${index}`}
        skin={tabs.pill.skin}
        sizeGrid={tabs.pill.sizeGrid}
        stateNum={2}
        label={label}
        labelFont={fonts.title}
        labelSize={30}
        labelColors={`${colors.brown},${colors.brown},${colors.white}`}
        x={index * 204}
        y={0}
        width={190}
        height={72}
      />
    ))}
  </tabs>
);
