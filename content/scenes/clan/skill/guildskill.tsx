/*
 * Builds a page with two views that share the same places: steps on a disc with their costs, and
 * talents on a disc with two battle skills. boxBase belongs with boxSteps and boxPVP with
 * boxTalents; the second pair starts hidden and covers the same rectangles, so a switch must
 * change both halves together. Nodes get their places from around(), and the Disc hangs 236 + (470
 * - 716) / 2 = 113 below the middle of its wall, which puts its top at 236 when the wall is 716
 * high. On taller pages the wall stretches, while the sheet below keeps its height and its
 * distance from the bottom.
 */
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Choice, Frame, Html, Mark, OnDark, Page, RedDot, Small, Strong, Tabs } from "#kit";
import { AttributeLine, Coin } from "../_life";

/**
 * Takes the bare file name without folder or ending: "tx_z" gives "ui/guild/tx_z.png".
 */
const picture = (name: string): string => `ui/guild/${name}.png`;
/**
 * The order matters: the position in this array becomes the tab's name, item0 to item3, so
 * reordering the labels puts them on other items. The width of the tabs counts four of them with a
 * literal 4, which has to change along with the number of entries.
 */
const jobs = ["战 士", "法 师", "坦 克", "辅 助"];
/**
 * Four tabs with three gaps of 11 need 4 * 150 + 33 = 633, and the Tabs element is given 634. The
 * red dot is placed from this width too, at 150 - 22 = 128, so it stays at the right edge if the
 * tabs are resized.
 */
const tab = 150;

// the disc, and the places around its middle
const plate = { x: 140, y: 236, size: 470 };
/** Where it hangs on tall phones: between the tabs and the sheet below. */
const wall = { x: 0, y: 0, width: 750, height: 716, pin: { top: 0, bottom: 618 } } as const;
/**
 * Side of the square that a node fills. The node's icon is centred in it by hand (20 + 64 + 20 =
 * 104), and the anchor of the selection picture also depends on it, so neither follows by itself
 * when this number changes.
 */
const place = 104;
/**
 * Gives the top left corner of a node, relative to the disc, when count nodes are spread evenly on
 * a circle. Index 0 is at the top and higher ones go clockwise, as y grows downwards. The count
 * must not be 0, or the angle becomes NaN and with it both coordinates.
 */
const around = (index: number, count: number): { x: number; y: number } => {
  // A quarter turn is taken off because angle 0 points to the right. With six nodes, index 1 gets
  // 60 - 90 = -30 degrees, which is to the upper right; with four nodes it gets 0 and lies
  // straight to the right.
  const angle = (2 * Math.PI * index) / count - Math.PI / 2;
  // Half a node is taken off since x and y mean its corner, not its centre: 470 / 2 - 104 / 2 =
  // 183 is where a node would sit exactly in the middle of the disc.
  const middle = plate.size / 2 - place / 2;
  // The radius 162 keeps the nodes on the disc: the top one has y = 183 - 162 = 21, and the lowest
  // of six has y = 345 and ends at 449, again 21 from the edge of 470. For six nodes, index 1
  // comes to x = 183 + 140.3, rounded to 323, and y = 183 - 81 = 102. Rounding keeps the positions
  // on whole pixels.
  return { x: Math.round(middle + 162 * Math.cos(angle)), y: Math.round(middle + 162 * Math.sin(angle)) };
};

/** A node of a level, or a talent. */
const Node = ({ var: name, index, count, sign }: Common & { index: number; count: number; sign: string }) => (
  <box var={name} width={place} height={place} {...around(index, count)}>
    <picture skin={picture("di_jinengjiedian")} width={place} height={place} mouse />
    <picture name="icon" x={20} y={14} width={64} height={64} sample={{ skin: picture(sign) }} />
    <OnDark name="num" y={74} width={place} align="center" fontSize={sizes.small} sample={{ text: "3" }} />
  </box>
);

/** The disc with what stands on it. */
const Disc = ({ children }: { children: Children }) => (
  <picture
    skin={picture("di_jineng")}
    x={plate.x}
    width={plate.size}
    height={plate.size}
    pin={{ centerY: plate.y + (plate.size - wall.height) / 2 }}
  >
    {children}
  </picture>
);

/**
 * The ring around the selected node. It is 128 wide against the node's 104, so it must stick out
 * by 12 on every side; the anchor does this, as 0.094 * 128 is about 12. It can therefore be given
 * the very x and y of a node. It starts on index 0, which is the top place whatever the count, so
 * around(0, 6) also suits the disc with four nodes.
 */
const Chosen = ({ var: name }: Common) => (
  <picture
    var={name}
    skin={picture("img_jinengxuan")}
    width={128}
    height={128}
    anchorX={0.094}
    anchorY={0.094}
    {...around(0, 6)}
  />
);

/**
 * The y of 552 and the bottom pin agree: 552 + 152 + 12 = 716, the height of the wall, so both
 * must change together. With a width of 124, the two uses at x 14 and 612 leave the same 14 to the
 * edges of the 750 wide wall. The "Lv." is a fixed text of its own, so lev takes just the number.
 */
const BattleSkill = ({ var: name, x }: Common & { x: number }) => (
  <Frame var={name} kind="shade" x={x} y={552} width={124} height={152} mouse pin={{ bottom: 12 }}>
    <icon name="icon" x={25} y={12} width={74} height={74} sample={{ resID: "skill900012.png" }} />
    <OnDark name="name" y={92} width={124} align="center" fontSize={sizes.small} sample={{ text: "铜墙铁壁" }} />
    <row y={118} width={124} justify="center" gap={2}>
      <OnDark text="Lv." fontSize={18} color={colors.gold} />
      <OnDark name="lev" width={20} fontSize={18} color={colors.gold} sample={{ text: "2" }} />
    </row>
  </Frame>
);

/**
 * The three strings are not shown to the player: they become the var names of the coin picture,
 * the amount and the plus mark. Both cost rows belong to the same page, which is why the second
 * uses other names (imgIcon3, labCost3, btnadd3) than the first. The coin number is handed on to
 * Coin as it is.
 */
type Price = { icon: string; label: string; more: string; coin: number };

/** What the player has beside what the next step takes, with the way to more. */
const Costs = ({ var: name, prices }: Common & { prices: readonly Price[] }) => (
  <row var={name} x={30} y={318} width={642} height={48} justify="center" gap={30}>
    {prices.map(({ icon, label, more, coin }) => (
      <row gap={8}>
        <Coin var={icon} coin={coin} />
        <Strong var={label} width={170} sample={{ text: "1200/53" }} />
        <Mark kind="plus" var={more} width={40} height={40} />
      </row>
    ))}
  </row>
);

/**
 * Place and flow shared by listAttr and listAttr3, so that the attributes stay put when the view
 * changes; each list adds its own width and cell. The lists end at 76 + 224 = 300, above the costs
 * at 318, and with a width of 360 at 40 + 360 = 400, left of the tray at 412.
 */
const lines = { x: 40, y: 76, height: 224, repeatX: 1, spaceY: 4, scroll: "" } as const;

/** Skills that members learn for all their heroes of a job, in the hall where they practise at night. */
export default (
  <Page title="家族技能" background="guildSkills">
    <Mark kind="help" var="btnTip" x={680} y={36} />
    <Tabs var="tabClanSkill" x={58} y={112} width={4 * tab + 34} height={58} gap={11} selectedIndex={0}>
      {jobs.map((label, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          <RedDot name="tip" x={tab - 22} y={-6} />
        </Choice>
      ))}
    </Tabs>
    <picture var="imgMark" x={26} y={186} width={42} height={38} sample={{ skin: picture("tx_z") }} />
    <icon
      var="imgJob"
      baseUI
      x={76}
      y={180}
      resize2Text={false}
      width={150}
      height={50}
      sample={{ resID: "tx_ct01.png" }}
    />
    <Tabs var="tabType" kind="pill" x={478} y={184} width={250} height={44} gap={10} selectedIndex={0}>
      {["常 规", "天 赋"].map((label, index) => (
        <Choice kind="pill" name={`item${index}`} label={label} width={120}>
          <RedDot var={`imgTip${index + 1}`} x={98} y={-8} />
        </Choice>
      ))}
    </Tabs>

    <box var="boxBase" {...wall}>
      <Disc>
        {[6, 5, 4, 27, 13, 9].map((attribute, index) => (
          <Node var={`box${index}`} index={index} count={6} sign={`img_jineng${attribute}`} />
        ))}
        <Chosen var="imgSelect" />
        <Html
          var="htmlDesc"
          x={155}
          y={204}
          width={160}
          align="center"
          fontSize={30}
          color={colors.pale}
          sample={{ html: "坚韧3/6" }}
        />
        <OnDark
          var="labProgress"
          x={135}
          y={246}
          width={200}
          align="center"
          fontSize={sizes.small}
          color={colors.gold}
          sample={{ text: "（3/6）" }}
        />
      </Disc>
      <Btn var="btnReset1" label="重 置" size="small" color="blue" x={604} y={650} pin={{ bottom: 16 }} />
    </box>

    <box var="boxPVP" {...wall} visible={false}>
      <Disc>
        <box var="radioGroup" x={0} y={0} width={plate.size} height={plate.size}>
          {[33, 15, 9, 27].map((attribute, index) => (
            <Node var={`radio${index + 1}`} index={index} count={4} sign={`img_jineng${attribute}`} />
          ))}
        </box>
        <Chosen var="imgSelect2" />
        <Html
          var="htmlDesc2"
          x={155}
          y={196}
          width={160}
          align="center"
          fontSize={sizes.small}
          sample={{ html: "坦克天赋总等级12/80" }}
        />
        <row x={135} y={254} width={200} justify="center" gap={6}>
          <picture skin="ui/baseUI/img_zhanli.png" width={26} height={26} />
          <OnDark var="labCPpvp" color={colors.gold} width={70} sample={{ text: "1580" }} />
        </row>
      </Disc>
      <BattleSkill var="boxSkill1" x={14} />
      <BattleSkill var="boxSkill2" x={612} />
      <Btn var="btnReset2" label="重 置" size="small" color="blue" x={604} y={250} />
    </box>

    <Frame kind="dialog" x={24} y={722} width={702} height={500} pin={{ bottom: 112 }}>
      <box var="boxSteps" x={0} y={0} width={702} height={372}>
        <Strong text="该职业全体英雄" x={40} y={36} />
        <list var="listAttr" {...lines} width={360} cell={<AttributeLine width={360} />} />
        <Frame kind="tray" x={412} y={34} width={250} height={262}>
          <Small text="点亮获得" x={20} y={16} />
          <list
            var="listAttr2"
            x={20}
            y={56}
            width={214}
            height={190}
            repeatX={1}
            spaceY={4}
            scroll=""
            cell={<AttributeLine width={214} />}
          />
        </Frame>
        <Costs
          var="boxCostBase"
          prices={[
            { icon: "imgCost1", label: "labCost1", more: "add1", coin: 6 },
            { icon: "imgCost2", label: "labCost2", more: "add2", coin: 1 },
          ]}
        />
      </box>
      <box var="boxTalents" x={0} y={0} width={702} height={372} visible={false}>
        <Strong text="天赋总属性" x={40} y={36} />
        <list var="listAttr3" {...lines} width={360} cell={<AttributeLine width={360} />} />
        <Frame kind="tray" x={412} y={34} width={250} height={262}>
          <Small
            text="天赋和战技只在与其他玩家的战斗中生效"
            x={24}
            y={24}
            width={202}
            height={214}
            align="center"
            valign="middle"
            wordWrap
            leading={10}
            color={colors.text}
          />
        </Frame>
        <Costs
          var="boxCost"
          prices={[
            { icon: "imgIcon3", label: "labCost3", more: "btnadd3", coin: 6 },
            { icon: "imgIcon4", label: "labCost4", more: "btnadd4", coin: 1 },
          ]}
        />
      </box>
      <Btn var="btnUP" goesInSteps label="点 亮" size="wide" x={216} y={380}>
        <RedDot var="imgTip" x={246} y={-6} />
      </Btn>
      {["imgFull", "imgFull2"].map(name => (
        <picture
          var={name}
          skin={picture("tx_ymj")}
          y={372}
          width={140}
          height={50}
          visible={false}
          pin={{ centerX: 0 }}
        />
      ))}
    </Frame>
  </Page>
);
