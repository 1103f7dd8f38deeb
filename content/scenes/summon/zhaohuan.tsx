/*
 * Lays out the screen for drawing heroes: a fixed upper part with side buttons and the points
 * ring, and a lower part, pinned to the bottom, with the pools, the options and the two draw
 * buttons. One table of pools makes both the tabs and the boxes laid over them, matched by index,
 * so item0 lies under box0. Some controls share a place and must be shown in turn: the ten-draw
 * button and the crazy one, and the price of a single draw and its free text.
 */
import { frames, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Mark, OnDark, PlayerBar, RedDot } from "#kit";

/**
 * Prefix for the class of the boxes over the tabs. Inside a box the parts go by `name`, so imgPic
 * there is the sign of one pool, while the `var` imgPic of the scene is the title picture. The
 * outer red dots need a different `var` for each pool, which is why the table lists them.
 */
const summon = "gamePlay.proxys.renderImpl.sysImple.Managers.summon";
/**
 * The size of one tab and of the box over it. Three tabs with two gaps of 12 make 3 * 222 + 24 =
 * 690, the full width of the strip, so a fourth pool would start at 702 and fall outside. The
 * boxes are not children of the strip, so they add its x of 30 themselves: for index 2 the tab is
 * at 468 and its box at 498. The gap is written in both places and must change in both. The boxes
 * have the mouse switched off so that taps reach the tabs beneath.
 */
const tab = { width: 222, height: 84 };

/** The pools, in the order of their tabs: what pays for each, and what it is called. */
const pools = [
  { dot: "imgTipBase", sign: "icon/702023.png", label: "基础召唤" },
  { dot: "imgTipFriend", sign: "icon/701004.png", label: "友情召唤" },
  { dot: "imgTipAdv", sign: "icon/702020.png", label: "高级召唤" },
];

/**
 * One string of three colours, in the order of the button's states: the label stays gold in the
 * first two and changes in the third. The helpers that follow take `var` under another name, since
 * `var` is a reserved word and can't name a variable. They spread the remaining props last, so a
 * caller can override the default width. In Price, `sign` and `text` are the ids given to the icon
 * and the label, whereas `sign` in the table of pools is the path of a picture.
 */
const tabColors = `${colors.gold},${colors.gold},${colors.strong}`;

/** A side road: its button on a small ground. */
const Side = ({ label, var: name, ...props }: Common & { label: string }) => (
  <Btn var={name} label={label} size="small" color="blue" width={132} {...props} />
);

/** What a draw costs, above its button. */
const Price = ({ sign, text, ...props }: Common & Record<"sign" | "text", string>) => (
  <box width={230} height={40} mouseThrough {...props}>
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} width={230} height={40} alpha={0.85} />
    <icon var={sign} x={24} y={1} width={38} height={38} mouse sample={{ resID: "702020.png" }} />
    <OnDark var={text} x={66} width={150} height={40} align="center" valign="middle" sample={{ text: "12/10" }} />
  </box>
);

/** A switch with its word. */
const Switch = ({ label, var: name, ...props }: Common & { label: string }) => (
  <check
    var={name}
    skin="ui/denglu/btn_gouxuan5.png"
    label={label}
    labelSize={sizes.small}
    labelColors={`${colors.pale},${colors.white},${colors.white}`}
    width={36}
    height={36}
    {...props}
  />
);

/** The terrace above the clouds, where heroes are called. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/zhaohuan/bg_zhaohuan.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture var="imgPic" x={255} y={226} width={240} height={76} sample={{ skin: "ui/zhaohuan/sbtn_gjzh2.png" }} />
      <box var="boxModel" x={375} y={764} width={1} height={1} />
      <box x={16} y={390} width={140} height={220} mouseThrough>
        <Side var="btnIntro" label="概率公示" x={0} y={0} />
        <Side var="btnRecomm" label="推荐阵容" x={0} y={62} />
        <Btn var="btnSmAd" label="免费一次" size="small" color="green" width={132} x={0} y={124} visible={false} />
      </box>
      <box x={596} y={372} width={140} height={210} mouseThrough>
        <picture skin="ui/zhaohuan/di_jifenhuan.png" x={10} y={0} width={120} height={120} />
        <picture var="imgPro" skin="ui/zhaohuan/img_jifenhuan.png" x={10} y={0} width={120} height={120} />
        <button var="btnIntergral" skin="icon/701032.png" stateNum={1} x={31} y={16} width={78} height={78}>
          <RedDot var="imgTipInter" x={62} y={-10} />
        </button>
        <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={8} y={118} width={124} height={86} />
        <OnDark text="积分召唤" x={0} y={124} width={140} align="center" color={colors.white} />
        <OnDark var="labProcess" x={0} y={152} width={140} align="center" sample={{ text: "640" }} />
        <bar var="proIntergral" skin="ui/baseUI/pro_blue.png" x={20} y={184} width={100} height={12} value={0.6} />
      </box>
    </box>
    <PlayerBar purses={[9, 5]} />
    <box x={0} y={846} width={750} height={374} mouseThrough pin={{ bottom: 114 }}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={135} y={0} width={480} height={44} />
      <OnDark
        var="labTip"
        x={135}
        y={0}
        width={480}
        height={44}
        align="center"
        valign="middle"
        color={colors.gold}
        sample={{ text: "高级召唤再23次，必得五星英雄" }}
      />
      <tabs var="tabSummon" x={30} y={60} width={690} height={tab.height} selectedIndex={0}>
        {pools.map(({ label }, index) => (
          <choice
            name={`item${index}`}
            skin="ui/zhaohuan/tab_zhaohuan.png"
            stateNum={2}
            label={label}
            labelFont={fonts.title}
            labelSize={28}
            labelColors={tabColors}
            x={index * (tab.width + 12)}
            y={0}
            {...tab}
          />
        ))}
      </tabs>
      {pools.map(({ dot, sign }, index) => (
        <control
          is={`${summon}.SummonBox`}
          var={`box${index}`}
          x={30 + index * (tab.width + 12)}
          y={60}
          {...tab}
          mouseEnabled={false}
        >
          <picture name="imgPic" skin={sign} x={10} y={18} width={48} height={48}>
            <RedDot name="imgTip" x={0} y={0} />
          </picture>
          <RedDot var={dot} x={tab.width - 26} y={-8} />
        </control>
      ))}
      <row x={30} y={160} height={40} gap={8}>
        <icon var="imgWealth" width={38} height={38} mouse sample={{ resID: "702020.png" }} />
        <OnDark var="labWealth" width={110} sample={{ text: "12" }} />
      </row>
      <Switch var="checkBack" label="自动分解" x={410} y={162} />
      <Switch var="checkSkip" label="跳过" x={592} y={162} />
      <Switch var="checkCrazy" label="百连" x={250} y={162} />
      <box x={66} y={212} width={280} height={162} mouseThrough>
        <Price var="boxPrice" sign="imgWealth1" text="labWealth1" x={25} y={0} />
        <html
          var="labTipFree"
          x={25}
          y={6}
          width={230}
          align="center"
          fontSize={22}
          sample={{ html: "" }}
          mouseEnabled={false}
        />
        <Btn var="btn1" label="召唤一次" color="green" x={25} y={48} width={230} height={82} />
        <OnDark var="labFree" x={0} y={134} width={132} align="right" fontSize={sizes.small} visible={false}>
          <OnDark text="后免费" x={140} fontSize={sizes.small} />
        </OnDark>
      </box>
      <box x={404} y={212} width={280} height={162} mouseThrough>
        <Price sign="imgWealth10" text="labWealth10" x={25} y={0} />
        <Btn var="btn10" label="召唤十次" x={25} y={48} width={230} height={82} />
        <Btn var="btnCrazy" label="疯狂召唤" color="red" x={25} y={48} width={230} height={82} visible={false} />
        <OnDark
          var="labRoom"
          x={25}
          y={134}
          width={230}
          align="center"
          fontSize={sizes.small}
          sample={{ text: "英雄背包剩17格" }}
        />
      </box>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
