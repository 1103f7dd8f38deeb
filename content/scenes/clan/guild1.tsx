/*
 * Composes the guild hall: name and facts at the top, the notice in the middle, eight tokens in
 * two rows of four, and the member and ranking buttons at the bottom. Everything from the notice
 * down is pinned to the bottom edge, while the facts keep their y, so a taller screen widens the
 * space between them. The notice exists twice, as a full sheet with an edit button and as a hidden
 * low strip. Both end at y = 796 and share the pin of 538, so swapping one for the other leaves
 * the lower edge in place.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, DoorLock, Frame, Html, Mark, OnDark, Progress, RedDot } from "#kit";

/**
 * Takes a bare name and adds folder and extension: "di_zijin" becomes ui/guild/di_zijin.png. The
 * hall's background is a jpg and therefore has its path written out.
 */
const picture = (name: string): string => `ui/guild/${name}.png`;
/**
 * Shared by the fund ring's base, the picture laid over it and the two centred texts for the
 * level. One size keeps them all concentric at x = 20.
 */
const ring = 150;

/** What members do together, as tokens that hang in the hall. */
const tokens = [
  ["btnDonate", "btn_juanxian", "imgTipDonate"],
  ["btnQuest", "btn_huoyue", "imgTipQuest"],
  ["btnSkill", "btn_jineng", "imgTipSkill"],
  ["btnBoss", "btn_shouling", "imgTipBoss"],
  ["btnRedBag", "btn_hongbao", "imgTipRedBag"],
  ["btnTreasury", "btn_baoku"],
  ["btnClanBattle", "btn_jiazuzhan", "imgTipCB"],
  ["btnShop", "btn_jiazushangdian"],
];
/**
 * The step is the width plus a gap of 26. Token 6 lands in column 2 of the second row, at x = 36 +
 * 2 * 176 = 388 and y = 200. The last column ends at 36 + 528 + 150 = 714, which leaves the same
 * 36 at the right. Entries without a third name get no red dot.
 */
const token = { width: 150, height: 184, step: 176 };

/** A fact of the guild on the dark plate. */
const Fact = ({ label, name, sample }: { label: string; name: string; sample: string }) => (
  <row gap={10}>
    <OnDark text={label} fontSize={sizes.small} color={colors.gold} />
    <OnDark var={name} sample={{ text: sample }} />
  </row>
);

/**
 * Sample for both forms of the notice. Its 22 characters at size 22 take about 484, so it stays on
 * one line in the sheet (496) as well as in the strip (550).
 */
const notice = "小楼听雨，煮酒论剑。每天来坐坐，首领一起打！";
/**
 * The grid keeps 24 at each edge unstretched, so one picture serves at heights of 190 and 80. A
 * height below 48 would leave no room for the two edges.
 */
const sheet = { skin: picture("di_gonggao"), sizeGrid: "24,24,24,24" };

/** The guild hall, from which one comes to all that members do together. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/guild/bg_jiazu.jpg" width={750} height={1334} x={0} y={0} mouse />
    <picture
      var="imgName"
      skin={picture("di_mingbian")}
      sizeGrid="0,40,0,40"
      y={18}
      width={260}
      height={92}
      pin={{ centerX: 0 }}
    />
    <label
      var="labName"
      x={125}
      y={18}
      width={500}
      height={84}
      align="center"
      valign="middle"
      font={fonts.title}
      fontSize={40}
      color={colors.gold}
      sample={{ text: "听雨楼" }}
    />

    <Frame kind="shade" x={96} y={128} width={630} height={134} />
    <picture skin={picture("di_zijin")} x={20} y={120} width={ring} height={ring} />
    <picture var="imgProg" skin={picture("img_zijin")} x={20} y={120} width={ring} height={ring} />
    <OnDark
      var="labLev"
      x={20}
      y={162}
      width={ring}
      align="center"
      fontSize={46}
      color={colors.gold}
      sample={{ text: "3" }}
    />
    <OnDark text="级" x={20} y={214} width={ring} align="center" fontSize={sizes.small} />
    <column x={190} y={138} width={520} height={114} gap={8} align="start">
      <row width={520} justify="between">
        <Fact label="族长" name="labMaster" sample="s1.顾长风" />
        <Fact label="成员" name="labNum" sample="8/16" />
      </row>
      <row gap={10}>
        <OnDark text="资金" fontSize={sizes.small} color={colors.gold} />
        <box width={440} height={26}>
          <Progress var="progExp" color="orange" x={0} y={0} width={440} />
          <OnDark
            var="labFund"
            x={0}
            y={0}
            width={440}
            height={26}
            align="center"
            valign="middle"
            fontSize={sizes.small}
            sample={{ text: "420/1600" }}
          />
        </box>
      </row>
      <OnDark var="labWeekContr" fontSize={sizes.small} sample={{ text: "本周总活跃：1280" }} />
    </column>

    <box var="boxNotice" x={30} y={606} width={690} height={190} pin={{ bottom: 538 }}>
      <picture {...sheet} x={0} y={0} width={690} height={190} />
      <panel var="pNotice" x={32} y={28} width={506} height={132} scroll="vertical">
        <Html var="htmlNotice" x={0} y={0} width={496} fontSize={22} leading={4} sample={{ html: notice }} />
      </panel>
      <Btn var="btnNotice" label="修 改" size="small" color="blue" x={546} y={28} />
    </box>
    <picture var="imgNotice" {...sheet} x={30} y={716} width={690} height={80} visible={false} pin={{ bottom: 538 }}>
      <panel x={32} y={26} width={560} height={30}>
        <Html var="htmlNotice2" x={0} y={0} width={550} fontSize={22} sample={{ html: notice }} />
      </panel>
    </picture>
    <Mark kind="drop" var="btnExpend" x={656} y={746} pin={{ bottom: 568 }} />

    <box x={0} y={806} width={750} height={400} pin={{ bottom: 128 }}>
      {tokens.map(([name, skin, dot], index) => (
        <button
          var={name}
          skin={picture(skin)}
          stateNum={1}
          width={token.width}
          height={token.height}
          x={36 + (index % 4) * token.step}
          y={Math.floor(index / 4) * 200}
        >
          <DoorLock x={20} y={64} width={110} />
          {dot && <RedDot var={dot} x={116} y={16} />}
        </button>
      ))}
    </box>
    <Btn var="btnMember" label="家族成员" color="green" x={300} y={1244} pin={{ bottom: 22 }}>
      <RedDot var="imgTipApply" x={168} y={-6} />
    </Btn>
    <Btn var="btnList" label="家族排行" color="blue" x={520} y={1244} pin={{ bottom: 22 }} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
