/*
 * Shows the two opponents side by side before their fight, with a countdown and the buttons to
 * change the line-up, change skills or fight at once. Each half is a Leader with a list of his
 * teams below it, and both lists use the same cell. Fields ending in 2 belong to the player at the
 * left and those ending in 1 to the opponent at the right, so the numbers run against the reading
 * order. Code that fills the screen must keep to that pairing for the leaders and the lists alike.
 */
import { battle, pages } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, Mark, OnDark, Portrait, Ribbon } from "#kit";
import { TeamPlace } from "../crossServer/_teams";
import { Silk, sampleTier } from "./_kings";
import { screens } from "./_matches";

/**
 * The width also sets that of the leaders, so each stands exactly over his teams. The height fixes
 * that of the lists: three teams and two gaps are 3 * 150 + 2 * 12 = 474, which must be changed by
 * hand with it.
 */
const team = { width: 340, height: 150 } as const;
/**
 * Left edges of the two columns, each 24 from its side of the 750 wide scene. The foe's is 750 -
 * 24 - 340 = 386, and the player's column ends at 364, so 22 stay free between them.
 */
const sides = { mine: 24, foe: 750 - 24 - team.width };
/**
 * Shrinks the list of six heroes, whose width and height are given before scaling. 750 * 0.41 =
 * 307.5, so from x 16 it ends at 323.5 within the 340 of a team, and 134 * 0.41 is about 55, so
 * from y 78 it ends near 133 of 150.
 */
const scale = 0.41;

/** One of the two: who he is, and his tier. 1 is the opponent. */
const Leader = ({ side, x, text }: { side: 1 | 2; x: number; text: string }) => (
  <Silk x={x} y={0} width={team.width} height={246}>
    <Portrait fields icon={`imgHead${side}`} frame={`imgBorder${side}`} x={22} y={22} size={100} />
    <OnDark var={`labName${side}`} x={138} y={24} width={190} color={colors.white} sample={{ text }} />
    <row x={138} y={60} gap={6} height={28}>
      <OnDark text="等级" fontSize={sizes.small} />
      <OnDark var={`labLev${side}`} width={60} fontSize={sizes.small} color={colors.white} sample={{ text: "45" }} />
    </row>
    <row x={138} y={90} gap={6} height={28}>
      <OnDark text="积分" fontSize={sizes.small} />
      <OnDark var={`labRank${side}`} width={90} fontSize={sizes.small} color={colors.white} sample={{ text: "645" }} />
    </row>
    <picture var={`imgIcon${side}`} x={48} y={130} width={96} height={96} sample={{ skin: sampleTier.badge }} />
    <OnDark
      var={`labIconName${side}`}
      x={148}
      y={162}
      width={170}
      fontSize={30}
      bold
      color={colors.gold}
      sample={{ text: "将军三阶" }}
    />
  </Silk>
);

/**
 * One team, for either list. Its parts have a name where the lists have a var, because the cell is
 * repeated and one field of the screen could not stand for all its copies.
 */
const met = (
  <control is={`${screens}.match.ZhuwangAdversaryCell`} {...team}>
    <Silk {...team} />
    <OnDark name="name" x={20} y={16} width={140} color={colors.gold} sample={{ text: "队伍1" }} />
    <picture
      name="imgZhenfa"
      x={team.width - 108}
      y={16}
      width={88}
      height={28}
      sample={{ skin: "ui/baseUI/bq_wzf.png" }}
    />
    <OnDark
      name="cp"
      x={20}
      y={48}
      width={220}
      fontSize={sizes.small}
      color={colors.white}
      sample={{ text: "战力：158200" }}
    />
    <list
      name="cards"
      x={16}
      y={78}
      width={750}
      height={134}
      scale={scale}
      repeatX={6}
      repeatY={1}
      spaceX={-2}
      cell={<TeamPlace />}
    />
  </control>
);

/** Whom the player will meet, in the sky above the islands. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages.contestOfKings.skin} width={750} height={1334} mouse />
    <Ribbon title="对阵" x={165} y={60} />
    <box x={0} y={180} width={750} height={940} mouseThrough pin={{ centerY: -17 }}>
      <Leader side={2} x={sides.mine} text="s1.晚霞" />
      <Leader side={1} x={sides.foe} text="s4.白发渔樵" />
      <list
        var="listTeam2"
        x={sides.mine}
        y={262}
        width={team.width}
        height={474}
        repeatX={1}
        repeatY={3}
        spaceY={12}
        cell={met}
      />
      <list
        var="listTeam1"
        x={sides.foe}
        y={262}
        width={team.width}
        height={474}
        repeatX={1}
        repeatY={3}
        spaceY={12}
        cell={met}
      />
      <picture {...battle.versus} x={325} y={138} width={100} height={75} />
      <Frame kind="row" x={225} y={752} width={300} height={60}>
        <Html
          var="htmlTime"
          y={13}
          width={300}
          align="center"
          fontSize={28}
          sample={{ html: "<span color='#3b9063'>12</span>后进入战斗" }}
        />
      </Frame>
      <row y={826} width={750} height={88} gap={24} justify="center">
        <Btn var="btnFmt" label="布 阵" color="green" width={190} height={70} />
        <Btn var="btnDo" label="立即战斗" size="wide" width={250} height={82} />
        <Btn var="btnSkill" label="技 能" color="blue" width={190} height={70} />
      </row>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
