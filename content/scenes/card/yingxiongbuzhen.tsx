/*
 * Lays out the full screen for arranging line-ups: tabs for the game modes on top, the field with
 * six positions in the middle, and the player's heroes with the save button at the bottom. Teams
 * stands to the left of the field and Helpers to the right, and all three share one pin so they
 * move together. Demands adds notices that start hidden and overlap near the top of the field. The
 * bottom block is pinned to the lower edge, so on a taller screen the gap between it and the field
 * grows.
 */
import { frames, heroes, heroSigns, marks, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Camps, CampTabs, CandidateCell, Choice, Frame, Mark, OnDark, PositionBox, Sign, Tabs } from "#kit";

/**
 * Start of the path to RelicGrid, which serves both the main relic at 72 by 72 and the small
 * second one at 32 by 32.
 */
const relics = "gamePlay.proxys.renderImpl.sysImple.Managers.relic";
/**
 * The size of the scene itself, for the box at the very back that takes the mouse. The map picture
 * over it is larger and reaches past every edge, by 105 at the sides and 448 at the top, so that
 * taller screens are covered too.
 */
const whole = { x: 0, y: 0, width: 750, height: 1334 } as const;

/** Where the places lie on the field, by their numbers; the front is on the right. */
const places = [
  [388, 186],
  [412, 0],
  [364, 372],
  [166, 186],
  [190, 0],
  [142, 372],
];
/** Who stands lower stands before the others. */
const fromAbove = [4, 1, 3, 0, 5, 2];

/**
 * The area reaches from y 152 to 754, just short of the hero block at 770. Its middle is 152 + 301
 * = 453, which is 214 above the scene's middle of 667, and that gives the centerY below. Teams and
 * Helpers repeat the same y and height because they use the same pin; change one of these numbers
 * and all of them must follow.
 */
const field = { x: 0, y: 152, width: 750, height: 602 } as const;
/** It stays between what is above and below, however tall the phone is. */
const fieldPin = { centerY: -214 };
/**
 * The bar behind the tabs; the scrolling panel inside it ends at y 80.
 */
const strip = { x: 0, y: 0, width: 750, height: 84 } as const;
/**
 * The order matters: a label's index becomes the name of its tab, from item0 to item7, and index 0
 * is selected at first. Moving a label changes which number the mode answers to.
 */
const types = ["冒险", "竞技场", "冠军赛", "天梯赛", "跨服擂台", "跨服段位", "跨服冠军", "组队竞技"];
/**
 * The step from one tab to the next: 134 for the tab and 7 for the gap. Eight steps make 1128,
 * wider than the panel's 690, so the player has to scroll to reach the last ones.
 */
const typeWidth = 141;

/** All line-ups; the player goes from one to the other. */
const Types = () => (
  <>
    <picture var="imgTab" skin={titles.topBar.skin} sizeGrid={titles.topBar.sizeGrid} {...strip} />
    <panel var="pTab" x={14} y={16} width={690} height={64} scroll="horizontal">
      <tabs var="tabType" x={0} y={0} width={types.length * typeWidth} height={62} selectedIndex={0}>
        {types.map((name, index) => (
          <Choice
            name={`item${index}`}
            kind="tab"
            label={name}
            labelSize={24}
            x={index * typeWidth}
            y={4}
            width={134}
          />
        ))}
      </tabs>
    </panel>
    <Sign kind="right" var="imgArrow" x={708} y={24} width={34} height={44} />
  </>
);

/** What single features tell about the line-up that they want. */
const Demands = () => (
  <>
    <picture var="imgRise" {...heroSigns.realms[0]} x={302} y={140} visible={false} />
    <box var="boxGem" x={125} y={146} width={500} height={66} visible={false}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} width={500} height={66} />
      <html var="htmlDesc" width={500} y={4} align="center" color={colors.pale} fontSize={sizes.text} />
      <label text="与冒险共用阵容" width={500} y={34} align="center" color={colors.pale} fontSize={sizes.text} />
    </box>
    <box var="boxRace" x={75} y={146} width={600} height={66} visible={false}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} width={600} height={66} />
      <html var="labRace1" width={600} y={4} align="center" color={colors.pale} fontSize={sizes.text} />
      <html var="labRace2" width={600} y={34} align="center" color={colors.pale} fontSize={sizes.text} />
    </box>
  </>
);

/**
 * A label under a helper's picture. It is as wide as the 100 wide buttons, and its y of 78 clears
 * the tallest picture, which ends there.
 */
const Caption = ({ text }: { text: string }) => (
  <OnDark text={text} y={78} width={100} align="center" fontSize={20} font={fonts.title} />
);

/** Everything that strengthens the heroes of the line-up. */
const Helpers = () => (
  <column x={642} y={152} width={100} gap={14} pin={fieldPin} height={602} padding={[30, 0, 0]}>
    <button var="btnMyFmt" width={100} height={106} stateNum={1}>
      <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={8} y={12} width={84} height={62} />
      <Camps var="boxMyFmt" x={22} y={24} />
      <Caption text="阵营" />
    </button>
    <button var="btnZhenfa" width={100} height={106} stateNum={1}>
      <picture var="imgZhenfa" x={11} y={0} width={78} height={78} sample={{ skin: "ui/baseUI/img_zhenfa1.png" }} />
      <Caption text="阵法" />
    </button>
    <box width={100} height={150} mouseThrough>
      <button var="btnRelic" width={100} height={106} stateNum={1}>
        <picture var="imgNulRelic" skin="ui/baseUI/kuang_add.png" x={14} y={2} width={72} height={72} />
        <control var="boxRelic" is={`${relics}.RelicGrid`} x={14} y={2} width={72} height={72}>
          <box name="eff" x={18} y={18} width={72} height={72} scale={0.5} />
        </control>
        <Caption text="神器" />
      </button>
      <button var="btnSubRelic" x={50} y={106} width={48} height={48} stateNum={1} visible={false}>
        <control var="boxSubRelic" is={`${relics}.RelicGrid`} x={8} y={8} width={32} height={32}>
          <icon name="icon" width={32} height={32} />
        </control>
      </button>
    </box>
  </column>
);

/** The teams of a group, and the way to all of them at once. */
const Teams = () => (
  <box x={10} y={152} width={120} height={602} mouseThrough pin={fieldPin}>
    <Tabs var="tabTeams" kind="pill" labels="队伍一,队伍二,队伍三" direction="column" space={12} y={130} />
    <Btn var="btnMutiSum" label="总 览" color="blue" size="small" width={110} x={0} y={308} />
    <box var="boxDes" x={0} y={0} width={110} height={96} mouse>
      <picture {...marks.star} x={31} y={4} width={48} height={48} />
      <OnDark text="天命" y={52} width={110} align="center" font={fonts.title} fontSize={20} />
      <OnDark var="labDesLev" y={74} width={110} align="center" color={colors.gold} fontSize={20} text="Lv36" />
    </box>
  </box>
);

/** The player puts his line-ups together: figures above, and below the heroes whom he has. */
export default (
  <scene width={750} height={1334}>
    <box var="imgAdptBg" {...whole} mouse />
    <picture skin="map/1/1.jpg" x={-105} y={-448} width={960} height={2080} />
    <Types />
    <OnDark
      var="labMyName"
      x={16}
      y={98}
      width={210}
      height={40}
      valign="middle"
      fontSize={26}
      sample={{ text: "慕容雪" }}
    />
    <picture {...heroes.power} x={205} y={90}>
      <hbox height={54} gap={4} align="center" pin={{ centerX: 0 }}>
        <Sign kind="fight" />
        <label
          var="labCP"
          fontSize={34}
          bold
          color={colors.gold}
          stroke={4}
          strokeColor="#4a1d1a"
          sample={{ text: "1582000" }}
        />
        <label var="labChange" fontSize={24} bold stroke={3} strokeColor="#4a1d1a" sample={{ text: "+1200" }} />
      </hbox>
    </picture>
    <Teams />
    <Helpers />
    <box {...field} mouseThrough pin={fieldPin}>
      {fromAbove.map(place => {
        // The place is an index from 0, while the var and the number shown count from 1. The first
        // round takes place 4, so it draws box5 at 190, 0. Later children cover earlier ones, so
        // the order must go by rising y, here 0, 0, 186, 186, 372, 372; whoever moves a place has
        // to check that order again.
        const [x, y] = places[place];
        return <PositionBox var={`box${place + 1}`} x={x} y={y} number={place + 1} />;
      })}
    </box>
    <Demands />
    <box var="boxCard" x={0} y={770} width={750} height={564} pin={{ bottom: 0 }} mouse>
      <Frame kind="dialog" x={4} y={0} width={742} height={460} />
      <CampTabs var="tabBelong" y={14} pin={{ centerX: 0 }} />
      <Frame kind="tray" x={28} y={94} width={694} height={344} />
      <list
        var="listCard"
        nothing="没有这个阵营的英雄"
        x={38}
        y={100}
        width={674}
        height={332}
        spaceX={9}
        spaceY={8}
        scroll="vertical"
        selectEnable
        cell={<CandidateCell />}
      />
      <Mark kind="back" var="btnClose" x={16} y={476} />
      <Btn var="btnAuto" label="一键上阵" color="green" x={180} y={480} />
      <button var="btnSave" skin="ui/baseUI/sbtn_orange_wide.png" width={270} height={82} x={432} y={472} stateNum={1}>
        <picture var="imgOper" pin={{ centerX: 0, centerY: -3 }} sample={{ skin: "ui/yingxiongbuzhen/tx_bczr.png" }} />
      </button>
    </box>
  </scene>
);
