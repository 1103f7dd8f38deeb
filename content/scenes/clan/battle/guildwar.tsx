import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, IconCell, Mark, OnDark, Progress, RedDot, Ribbon } from "#kit";
import { Backdrop } from "../_places";
import { Fact, picture } from "./_war";

/** What else belongs to the war, at both sides of the guild's emblem. */
const ways = [
  ["btnRankList", "btn_paihangbang", 16, 262],
  ["btnTopList", "btn_guanjun", 16, 400],
  ["btnTopRwd", "btn_dianfeng", 628, 262],
  ["btnBFRwd", "btn_zhanchangbaoxiang", 628, 400],
  ["btnWarTrophies", "btn_zhanlipin", 628, 538],
] as const;

/** The guild war: how the guild stands, and the way to the battlefield. */
export default (
  <scene width={750} height={1334}>
    <Backdrop skin="ui/guildWar/bg_jiazuzhan.jpg" color={picture("di_yese")} />
    <Ribbon title="家族战" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={690} y={34} />

    <Frame kind="shade" x={30} y={112} width={690} height={130}>
      <OnDark
        var="labCurSeason"
        x={24}
        y={16}
        font={fonts.title}
        fontSize={sizes.heading}
        color={colors.gold}
        sample={{ text: "第2赛季" }}
      />
      <OnDark
        var="labSeasonT"
        x={396}
        y={18}
        width={270}
        align="right"
        fontSize={sizes.small}
        sample={{ text: "2026.1.5-2026.2.1" }}
      />
      <OnDark
        var="labRestT"
        x={320}
        y={50}
        width={354}
        align="right"
        fontSize={sizes.small}
        sample={{ text: "（距离赛季结算剩余12天）" }}
      />
      <OnDark text="本轮对手" x={24} y={88} fontSize={sizes.small} color={colors.gold} />
      <OnDark var="labCurFoe" x={118} y={84} sample={{ text: "s2.清风寨" }} />
    </Frame>

    <box var="boxStageEff" x={235} y={320} width={280} height={280} pin={{ centerY: -190 }} />
    <icon
      var="imgStageName"
      y={600}
      height={56}
      pin={{ centerX: 0, centerY: -30 }}
      sample={{ resID: "duanwei1.png" }}
    />
    {ways.map(([name, skin, x, y]) => (
      <button var={name} skin={picture(skin)} stateNum={1} x={x} y={y} width={106} height={124}>
        {name === "btnBFRwd" && <RedDot var="imgTipRwd" x={80} y={-2} />}
      </button>
    ))}

    <box x={30} y={716} width={690} height={596} pin={{ bottom: 22 }}>
      <Frame kind="shade" x={0} y={0} width={690} height={160}>
        <Fact text="家族" var="labClanName" sample="长风阁" x={16} y={12} />
        <Fact text="排名" var="labRank" sample="未上榜" x={238} y={12} />
        <Fact text="积分" var="labScore" sample="42" x={460} y={12} />
        <Fact text="场次" var="labBattleCnt" sample="6场" x={16} y={84} />
        <Fact text="胜率" var="labSucRate" sample="66.7%" x={238} y={84} />
        <Fact text="连胜" var="labCurSucState" sample="3连胜" x={460} y={84} />
      </Frame>
      <Frame kind="shade" x={0} y={172} width={690} height={244}>
        <OnDark
          var="labMaxStageTip"
          y={16}
          width={690}
          align="center"
          color={colors.gold}
          sample={{ text: "下一段位：破阵" }}
        />
        <box var="boxNextStageInfo" width={690} height={244}>
          <Progress var="prgNextStage" color="orange" x={95} y={54} width={500} />
          <OnDark
            var="labNextScore"
            x={95}
            y={54}
            width={500}
            height={26}
            align="center"
            valign="middle"
            fontSize={sizes.small}
            sample={{ text: "42/70" }}
          />
          <OnDark text="赛季奖励" y={92} width={690} align="center" fontSize={sizes.small} />
          <list
            var="listNextStageRwd"
            y={124}
            width={460}
            height={106}
            repeatY={1}
            spaceX={12}
            cell={<IconCell />}
            pin={{ centerX: 0 }}
          />
        </box>
      </Frame>
      <Btn var="btnEnterBF" label="进入战场" size="wide" color="red" x={210} y={440} />
      <Mark kind="back" var="btnClose" x={-14} y={516} />
    </box>
  </scene>
);
